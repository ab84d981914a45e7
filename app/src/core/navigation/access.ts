import type { User } from "@kestrin/client";
import { useStore } from "zustand";
import { useLogin, useServices } from "@/core/context/services";
import { KestrinPermissions, type PageRight } from "@/utils/permissions";
import { resolvePermission, type Entitlement } from "@/utils/services/brand/Entitlement";

/** Who looks at a page. */
export interface Viewer {
  readonly user: User | undefined;
  readonly entitlement: Entitlement | undefined;
}

/** Who a page is for. Its route and the entries that lead to it name the same. */
export type Audience = (viewer: Viewer) => boolean;

export const useViewer = (): Viewer => ({
  user: useLogin((state) => state.user),
  entitlement: useStore(useServices().entitlements.current),
});

export const administrators: Audience = ({ user }) => KestrinPermissions.isAdmin(user);

export const companyUsers: Audience = ({ user }) => user !== undefined && !KestrinPermissions.isAdmin(user);

export const whoMayControl: Audience = ({ user }) => KestrinPermissions.deviceControl(user);

/** Any of the assistants. */
export const whoMayAskAi: Audience = ({ user }) => KestrinPermissions.anyAi(user);

/** Any part of the settings of a device. */
export const whoMayConfigure: Audience = ({ user }) => KestrinPermissions.hasDeviceConfig(user);

/** Any of these sections of them, such as "outputs". */
export const whoMaySetUp =
  (...sections: readonly string[]): Audience =>
  ({ user }) =>
    KestrinPermissions.anyDeviceSection(user, sections);

export const whoMayOpen =
  (right: PageRight): Audience =>
  ({ user }) =>
    KestrinPermissions.page(user, right);

/** Whether people hold a feature key; `fallback` where nothing binding is known of it. */
export const holds = ({ user, entitlement }: Viewer, feature: string, fallback: boolean): boolean =>
  resolvePermission(entitlement, feature, fallback, { isAdmin: KestrinPermissions.isAdmin(user) });

/** Of any of these feature keys. */
export const holdersOf =
  (...features: string[]): Audience =>
  (viewer) =>
    features.some((feature) => holds(viewer, feature, true));

/** Whether to offer what stands behind a feature key, such as "alarm.ack". The backend decides again. */
const canDeviceFeature = (entitlement: Entitlement | undefined, feature: string): boolean =>
  resolvePermission(entitlement, feature, true);

/** `canDeviceFeature` for whoever is signed in, followed while the view is on screen. */
export const useCanFeature = (): ((feature: string) => boolean) => {
  const entitlement = useStore(useServices().entitlements.current);
  return (feature) => canDeviceFeature(entitlement, feature);
};
