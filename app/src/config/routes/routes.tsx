import type { RouteObject } from "react-router";
import type { Page } from "@/core/navigation/Page";
import { onlyFor } from "./onlyFor";
import { PageFault } from "./PageFault";
import { pages } from "./pages";
import { preparePages } from "./preparePages";
import { RootShell } from "./RootShell";
import { RouteFault } from "./RouteFault";

const routesAt = (wanted: Page["place"]): RouteObject[] =>
  Object.entries(pages)
    .filter(([, { place }]) => place === wanted)
    .map(([path, { load, isFor }]) => ({
      path,
      lazy: { Component: isFor ? async () => onlyFor(isFor, await load(), wanted !== "smartHub") : load },
      // A page that crashes takes nothing else down: the frame around it stays.
      ErrorBoundary: PageFault,
    }));

const shell: RouteObject = {
  lazy: { Component: async () => (await import("@/modules/shell/NavigationPage")).NavigationPage },
  children: routesAt("shell"),
};

const smartHub: RouteObject = {
  lazy: { Component: async () => (await import("@/modules/services_hub/SmartHubPage")).SmartHubPage },
  ErrorBoundary: PageFault,
  children: routesAt("smartHub"),
};

export const detailPages: RouteObject[] = [...routesAt("detail"), smartHub];

/** Every page, inside the frame that they share. */
export const root: RouteObject = {
  Component: RootShell,
  ErrorBoundary: PageFault,
  // The first page comes when its parts are there. Until then the splash screen stands.
  HydrateFallback: () => null,
  children: preparePages([shell, ...detailPages, ...routesAt("outer"), { path: "*", Component: RouteFault }]),
};
