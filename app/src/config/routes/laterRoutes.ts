import type { RouteObject } from "react-router";
import { PageFault } from "./PageFault";
import { pages } from "./pages";
import { preparePages } from "./preparePages";
import { routesAt } from "./routes";

const smartHub: RouteObject = {
  lazy: { Component: async () => (await import("@/modules/services_hub/SmartHubPage")).SmartHubPage },
  ErrorBoundary: PageFault,
  children: routesAt(pages, "smartHub"),
};

export const inShell = preparePages(routesAt(pages, "shell"));
export const details = preparePages([...routesAt(pages, "detail"), smartHub]);
export const outer = preparePages(routesAt(pages, "outer"));
