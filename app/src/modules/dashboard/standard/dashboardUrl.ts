import { path } from "@/utils/requests";
import { bridgeNames } from "@/utils/services/session/bridgeNames";

/** What a dashboard of the platform is opened with. */
export interface DashboardArgumentsEntity {
  readonly id: string;
  readonly title?: string | undefined;
  /** As `createDashboardEntityState` makes it. */
  readonly state?: string | undefined;
  readonly hideToolbar?: boolean | undefined;
}

const thisMachine = /^(localhost|127\.0\.0\.1|\[::1\])$/;

/** A state may be URL-encoded or plain. */
const plain = (state: string) => {
  try {
    return decodeURIComponent(state);
  } catch {
    return state;
  }
};

/** Undefined for a server without HTTPS: anybody on the network could alter the page that gets the token. */
export const dashboardUrl = (server: string, { id, state, hideToolbar }: DashboardArgumentsEntity) => {
  const url = URL.parse(bridgeNames.path + path`/${id}`, server);
  if (!url || (url.protocol !== "https:" && !thisMachine.test(url.hostname))) return undefined;
  if (state) url.searchParams.set(bridgeNames.query.state, plain(state));
  if (hideToolbar) url.searchParams.set(bridgeNames.query.hideToolbar, "true");
  return url;
};
