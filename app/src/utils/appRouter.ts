import { hideNotification } from "@/config/themes/overlay/overlay";
import { foreignPath, pathTo, type Path } from "./paths";
import { withQuery } from "./requests";

interface Way {
  /** Replaces the page on screen, so that the back button skips it. */
  readonly replace?: boolean;
  /** What the page can show at once, as `useLocation().state`. It is stored in the history: no secrets. */
  readonly state?: unknown;
  /** Requested from outside, not by the page on screen. */
  readonly byLink?: boolean;
}

export type Go = (path: string, way?: Way) => unknown;

let go: Go | undefined;
let waiting: Parameters<Go> | undefined;

/** Sets the router once it exists. A page that was requested earlier opens now. */
export const connectRouter = (navigate: Go): void => {
  go = navigate;
  if (waiting !== undefined) void go(...waiting);
  waiting = undefined;
};

/** Opens a page, from a view or a sheet as well as from a service, a notification or a link. */
export const navigateTo = (path: Path, way?: Way): void => {
  hideNotification();
  if (go) void go(path, way);
  else waiting = [path, way];
};

/** Opens a dashboard as the platform draws it. `state` is what `createDashboardEntityState` makes. */
export const navigateToDashboard = (
  id: string,
  { dashboardTitle, state }: { dashboardTitle?: string | undefined; state?: string | undefined } = {},
): void => navigateTo(pathTo("/dashboard", { id, title: dashboardTitle, state }));

/**
 * Opens the page of a link from outside, or of a scanned code. Any app can send links, so they only ever open pages,
 * and those load with the rights of the signed-in user.
 */
export const navigateByAppLink = (link: string, way?: Way): void => {
  const page = pageOfLink(link);
  if (!page) return;
  // The rest of a sign-in link is a secret.
  console.debug(`opened by a link: ${page.path}`);
  navigateTo(foreignPath(withQuery(page.path, page.query ?? {})), { ...way, byLink: true });
};

interface LinkedPage {
  readonly path: string;
  readonly query?: Readonly<Record<string, string>>;
}

export const pageOfLink = (link: string): LinkedPage | undefined => {
  if (!URL.canParse(link)) return undefined;
  const url = new URL(link);
  // To a browser "//b" is not a page of the app but another server.
  if (url.pathname.startsWith("//")) return undefined;
  if (url.protocol === "https:" || url.protocol === "http:")
    return { path: url.pathname, query: { ...Object.fromEntries(url.searchParams), uri: link } };
  if (url.protocol !== "kestrin:") return undefined;
  const [id, ...more] = url.pathname.split("/").filter(Boolean);
  if (url.host === "device" && id && /^[\w-]+$/.test(id) && more.length === 0)
    return { path: `/devices/device/${id}/control` };
  return url.host === "quick-controls" ? { path: "/quickControls" } : undefined;
};
