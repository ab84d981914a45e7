import type { RouteObject } from "react-router";
import { showErrorNotification } from "@/config/themes";
import { S } from "@/generated/S";
import { PageFault } from "./PageFault";

/** A newer app may have taken the place of this one, with other files. Without a network the page stays. */
const startAnew = async () => {
  const isReachable = await fetch("/", { cache: "no-store" }).then(
    ({ ok }) => ok,
    () => false,
  );
  if (isReachable) location.reload();
  else showErrorNotification(S.cwNetwork);
};

const MissingPage = () => <PageFault onRetry={() => void startAnew()} />;

/** The router itself would show nothing in place of a page that can't be loaded, and never ask for it again. */
export const withMissingPages = (routes: RouteObject[]): RouteObject[] =>
  routes.map((route) => {
    const load = typeof route.lazy === "object" ? route.lazy.Component : undefined;
    const guarded = {
      ...route,
      ...(load && { lazy: { Component: () => load().catch(() => MissingPage) } }),
      ...(route.children && { children: withMissingPages(route.children) }),
    };
    return guarded as RouteObject;
  });
