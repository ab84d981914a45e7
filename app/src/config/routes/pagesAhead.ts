import { matchRoutes, type RouteObject } from "react-router";

/** Fetches pages while the phone has nothing else to do, so that they open at once. */
export const loadPagesAhead = (routes: RouteObject[], pages: readonly { readonly path: string }[]) => {
  for (const { path } of pages) requestIdleCallback(() => load(routes, path), { timeout: 10_000 });
};

const load = (routes: RouteObject[], path: string) => {
  for (const { route } of matchRoutes(routes, path) ?? []) {
    // A failure is told when people open the page, and the browser asks again then.
    if (typeof route.lazy === "object") void route.lazy.Component?.()?.catch(() => undefined);
  }
};
