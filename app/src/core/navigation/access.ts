import type { User } from "@kestrin/client";
import { useStore, type StoreApi } from "zustand";
import type { LoginState } from "@/core/auth/LoginState";
import { useLogin, useServices } from "@/core/context/services";
import { KestrinPermissions, type PageRight } from "@/utils/permissions";
import { bindingPlan, resolvePermission, type Entitlement } from "@/utils/services/brand/Entitlement";

/** Who looks at a page. */
export interface Viewer {
  readonly user: User | undefined;
  readonly entitlement: Entitlement | undefined;
}

export interface ViewerSources {
  readonly login: { readonly state: Pick<StoreApi<LoginState>, "getState"> };
  readonly entitlements: { readonly current: Pick<StoreApi<Entitlement | undefined>, "getState"> };
}

/** The current one, outside of a view. */
export const viewerNow = ({ login, entitlements }: ViewerSources): Viewer => ({
  user: login.state.getState().user,
  entitlement: entitlements.current.getState(),
});

/** Who a page is for. Its route and the entries that lead to it name the same. */
export type Audience = (viewer: Viewer) => boolean;

export const useViewer = (): Viewer => ({
  user: useLogin((state) => state.user),
  entitlement: useStore(useServices().entitlements.current),
});

export const administrators: Audience = ({ user }) => KestrinPermissions.isAdmin(user);

export const companyUsers: Audience = ({ user }) => user !== undefined && !KestrinPermissions.isAdmin(user);

/**
 * What the company grants on its People page, once its plan is enforced. Until then the user's own permissions decide.
 */
const planOf = ({ user, entitlement }: Viewer) =>
  KestrinPermissions.isAdmin(user) ? undefined : bindingPlan(entitlement);

export const whoMayControl: Audience = (viewer) =>
  planOf(viewer)?.has("device.control") ?? KestrinPermissions.deviceControl(viewer.user);

/** Any of the assistants. */
export const whoMayAskAi: Audience = ({ user }) => KestrinPermissions.anyAi(user);

/** Any part of the settings of a device. */
export const whoMayConfigure: Audience = (viewer) =>
  planOf(viewer)?.hasSettings ?? KestrinPermissions.hasDeviceConfig(viewer.user);

/** Any of these sections of them, such as "outputs". */
export const whoMaySetUp =
  (...sections: readonly string[]): Audience =>
  (viewer) => {
    const plan = planOf(viewer);
    return plan
      ? sections.some((section) => plan.hasSection(section))
      : KestrinPermissions.anyDeviceSection(viewer.user, sections);
  };

export const whoMayOpen =
  (right: PageRight): Audience =>
  ({ user }) =>
    KestrinPermissions.page(user, right);

/** Whether a user has a feature key; `fallback` if nothing binding is known about it. */
export const holds = ({ user, entitlement }: Viewer, feature: string, fallback: boolean): boolean =>
  resolvePermission(entitlement, feature, fallback, { isAdmin: KestrinPermissions.isAdmin(user) });

/** Users with any of these feature keys. */
export const holdersOf =
  (...features: string[]): Audience =>
  (viewer) =>
    features.some((feature) => holds(viewer, feature, true));

/** Whether to offer what a feature key protects, such as "alarm.ack". The backend checks again. */
const canDeviceFeature = (entitlement: Entitlement | undefined, feature: string): boolean =>
  resolvePermission(entitlement, feature, true);

/** `canDeviceFeature` for the current user, updated while the view is on screen. */
export const useCanFeature = (): ((feature: string) => boolean) => {
  const entitlement = useStore(useServices().entitlements.current);
  return (feature) => canDeviceFeature(entitlement, feature);
};
