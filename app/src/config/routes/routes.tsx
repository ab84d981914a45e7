import type { ComponentType } from "react";
import type { RouteObject } from "react-router";
import type { FeaturePages, Page } from "@/core/navigation/Page";
import { firstPages } from "./firstPages";
import { PageFault } from "./PageFault";
import { preparePages } from "./preparePages";
import { RootShell } from "./RootShell";
import { useViewer, type Audience } from "@/core/navigation/access";
import { isSettingPage } from "@/utils/services/kiosk/wantsPin";
import { NoAccess } from "@/widgets/page/NoAccess";

/** An address can be typed or sent: hiding the entry that leads to a page doesn't close it. */
const onlyFor = (isFor: Audience, Page: ComponentType, isWholePage: boolean): ComponentType =>
  function GuardedPage() {
    return isFor(useViewer()) ? <Page /> : <NoAccess isWholePage={isWholePage} />;
  };

const lockedIn = (loadPage: Page["load"]) => async (): Promise<ComponentType> => {
  const [{ BehindChildLock }, Page] = await Promise.all([
    import("@/widgets/page/BehindChildLock"),
    loadPage(),
  ]);
  return () => (
    <BehindChildLock>
      <Page />
    </BehindChildLock>
  );
};

export const routesAt = (pages: FeaturePages, wanted: Page["place"]): RouteObject[] =>
  Object.entries(pages)
    .filter(([, { place }]) => place === wanted)
    .map(([path, { load: loadPage, isFor }]) => {
      const load = isSettingPage(path) ? lockedIn(loadPage) : loadPage;
      return {
        path,
        // As in the redirects: "/Login" would otherwise show the sign-in to somebody who is signed in.
        caseSensitive: true,
        lazy: { Component: isFor ? async () => onlyFor(isFor, await load(), wanted !== "smartHub") : load },
        // If a page crashes, the frame around it stays.
        ErrorBoundary: PageFault,
      };
    });

const shell: RouteObject = {
  id: "shell",
  lazy: { Component: async () => (await import("@/modules/shell/NavigationPage")).NavigationPage },
  children: routesAt(firstPages, "shell"),
};

const nowhere: RouteObject = {
  path: "*",
  lazy: { Component: async () => (await import("./RouteFault")).RouteFault },
};

/** The first pages, inside the frame that all pages share. */
export const root: RouteObject = {
  id: "root",
  Component: RootShell,
  ErrorBoundary: PageFault,
  // The first page appears once its code is loaded. Until then the splash screen stays.
  HydrateFallback: () => null,
  children: preparePages([shell, ...routesAt(firstPages, "outer"), nowhere]),
};
