import { matchRoutes, type RouteObject } from "react-router";
import { isFullyAuthenticated, type LoginState } from "@/core/auth/LoginState";
import type { Login } from "@/core/auth/Login";
import { navigationItems } from "@/modules/shell/navigationItems";

const load = (routes: RouteObject[], path: string) => {
  for (const { route } of matchRoutes(routes, path) ?? []) {
    // A failure is told when people open the page, and the browser asks again then.
    if (typeof route.lazy === "object") void route.lazy.Component?.()?.catch(() => undefined);
  }
};

/** Fetches the pages of the navigation bar while the phone has nothing else to do, so that they open at once. */
export const loadPagesAhead = (routes: RouteObject[], login: Login) => {
  const follow = (state: LoginState) => {
    if (!isFullyAuthenticated(state)) return;
    const items = navigationItems(state.tokenScope, state.mobileLoginInfo?.pages);
    for (const { path } of items) requestIdleCallback(() => load(routes, path), { timeout: 10_000 });
  };
  follow(login.state.getState());
  login.state.subscribe(follow);
};
