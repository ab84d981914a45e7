import { createContext, use, useLayoutEffect, useState, type ReactNode } from "react";
import type { Load } from "./Load";

export type Shown = Pick<Load<unknown>, "error" | "lastKnown" | "loadedAt" | "reload">;

/** What a page has loaded of what changes, for the one note that tells how old it all is. */
export const PageLoads = createContext<Set<Shown> | undefined>(undefined);

/** Around each page, and around each pane of a tablet. */
export const WithPageLoads = ({ children }: { children: ReactNode }) => {
  const [loads] = useState(() => new Set<Shown>());
  return <PageLoads value={loads}>{children}</PageLoads>;
};

/** Counts a load among those of its page, once it has something to show. */
export const useShownOnPage = ({ error, lastKnown, loadedAt, reload }: Shown) => {
  const page = use(PageLoads);
  useLayoutEffect(() => {
    if (!page || loadedAt === undefined) return undefined;
    const shown = { error, lastKnown, loadedAt, reload };
    page.add(shown);
    return () => void page.delete(shown);
  }, [page, error, lastKnown, loadedAt, reload]);
};
