import { hideNotification } from "@/config/themes/overlay/overlay";

type Go = (path: string) => unknown;

let go: Go | undefined;
let waiting: string | undefined;

/** The router is handed over once it exists; a page asked for before that opens now. */
export const connectRouter = (navigate: Go): void => {
  go = navigate;
  if (waiting !== undefined) void go(waiting);
  waiting = undefined;
};

/** Opens a page from code that has no screen of its own: services, notifications, links. */
export const navigateTo = (path: string, query: Readonly<Record<string, string>> = {}): void => {
  hideNotification();
  const text = new URLSearchParams(query).toString();
  const target = text ? `${path}?${text}` : path;
  if (go) void go(target);
  else waiting = target;
};

/**
 * Opens the page that a link means: one from outside, or the text of a scanned code. Any app can send links, so
 * they only ever open pages, and those load with the rights of whoever is signed in.
 */
export const navigateByAppLink = (link: string): void => {
  const page = pageOfLink(link);
  if (!page) return;
  // The rest of a sign-in link is a secret.
  console.debug(`opened by a link: ${page.path}`);
  navigateTo(page.path, page.query);
};

interface LinkedPage {
  readonly path: string;
  readonly query?: Readonly<Record<string, string>>;
}

export const pageOfLink = (link: string): LinkedPage | undefined => {
  if (!URL.canParse(link)) return undefined;
  const url = new URL(link);
  if (url.protocol === "https:" || url.protocol === "http:")
    return { path: url.pathname, query: { ...Object.fromEntries(url.searchParams), uri: link } };
  if (url.protocol !== "kestrin:") return undefined;
  const [id, ...more] = url.pathname.split("/").filter(Boolean);
  if (url.host === "device" && id && /^[\w-]+$/.test(id) && more.length === 0)
    return { path: `/devices/device/${id}` };
  return url.host === "quick-controls" ? { path: "/quickControls" } : undefined;
};
