import { settings } from "@/config/settings";
import { pathTo, type Path } from "@/utils/paths";

/** Pages of the web application that have moved. */
const moved: Readonly<Record<string, string>> = { "/security": "/homes?tab=security" };

const home = URL.parse(settings.webUrl.replace(/\/*$/, "/"));

/** The path of an address inside the web application; nothing for every other address. */
export const pathInWebApp = ({ href }: URL): string | undefined =>
  home && href.startsWith(home.href) ? `/${href.slice(home.href.length)}` : undefined;

/** @public The address of a page of the web application, for embedding. Undefined for a path that leads out of it. */
export const webAppUrl = (path: string): URL | undefined => {
  const asked = home && URL.parse(`.${path}`, home.href);
  if (!path.startsWith("/") || !asked || pathInWebApp(asked) === undefined) return undefined;
  const target = moved[`/${asked.pathname.slice(home.pathname.length)}`];
  const url = target === undefined ? asked : new URL(`.${target}`, home);
  for (const [key, value] of asked.searchParams) url.searchParams.set(key, value);
  url.searchParams.set("embed", "1");
  return url;
};

/** The app's own path that shows a page of the web application under a title. @public */
export const webAppLink = (path: string, title: string): Path => pathTo("/web", { path, title });
