import type { ComponentType } from "react";
import type { RouteObject } from "react-router";
import { WithPageAge } from "@/core/data/pageAge";
import { useLocale } from "@/utils/locale/locale";
import { UnsavedBanner } from "@/widgets/page/UnsavedBanner";
import { PageFault } from "./PageFault";

/** In place of a page that could not be loaded. */
const MissingPage = () => <PageFault isMissing />;

/** The router reuses a rendered page, even after a change of language. */
const inEachLanguage = (Page: ComponentType, isFrame: boolean): ComponentType =>
  function LocalPage() {
    useLocale();
    return (
      <WithPageAge>
        {!isFrame && <UnsavedBanner />}
        <Page />
      </WithPageAge>
    );
  };

/** The router itself would show nothing in place of a page that can't be loaded, and never ask for it again. */
const loaded = async (load: () => Promise<ComponentType | null | undefined>, isFrame: boolean) => {
  const Page = await load().catch(() => undefined);
  return inEachLanguage(Page ?? MissingPage, isFrame);
};

/** Adds what every page needs and the router doesn't provide. */
export const preparePages = (routes: readonly RouteObject[]): RouteObject[] =>
  routes.map((route) => {
    const { Component, children } = route;
    const isFrame = children !== undefined;
    const load = typeof route.lazy === "object" ? route.lazy.Component : undefined;
    return {
      ...route,
      ...(Component && { Component: inEachLanguage(Component, isFrame) }),
      ...(load && { lazy: { Component: () => loaded(load, isFrame) } }),
      ...(children && { children: preparePages(children) }),
    } as RouteObject;
  });
