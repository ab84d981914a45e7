import { createContext, use, useLayoutEffect, useState, useSyncExternalStore, type ReactNode } from "react";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { isUnanswered } from "@/utils/services/failure/failureOf";
import { onEvery } from "@/utils/useNow";
import { passedSince } from "@/utils/passedSince";
import type { Load } from "./Load";

interface Shown extends Pick<Load<unknown>, "error" | "reload"> {
  readonly loadedAt: number;
}

/** What a page has loaded of data that changes. Always the same set, so that no load draws the others again. */
const PageLoads = createContext<Set<Shown> | undefined>(undefined);

/**
 * Whether a view's age shows above it: "untold" in a page that has no such note yet, "told" below a note, and "old"
 * below a load that has failed since. Outside a page, as in a sheet, each part shows its own age.
 */
export const Above = createContext<"untold" | "told" | "old" | undefined>(undefined);

/** Around each page, and around each pane of a tablet: one note shows the age of all that it has loaded. */
export const WithPageAge = ({ children }: { children: ReactNode }) => {
  const [loads] = useState(() => new Set<Shown>());
  return (
    <PageLoads value={loads}>
      <Above value="untold">{children}</Above>
    </PageLoads>
  );
};

/** Counts a load among those of its page, once it has something to show. */
export const useShownOnPage = (loadedAt: number | undefined, { error, reload }: Omit<Shown, "loadedAt">) => {
  const page = use(PageLoads);
  useLayoutEffect(() => {
    if (!page || loadedAt === undefined) return undefined;
    const shown = { error, loadedAt, reload };
    page.add(shown);
    return () => void page.delete(shown);
  }, [page, error, loadedAt, reload]);
};

/** A connection that broke is usually back sooner, and nobody needs to hear of it. */
const patience = 8000;

const oldest = (loads: readonly Shown[]) =>
  loads.length > 0 ? Math.min(...loads.map(({ loadedAt }) => loadedAt)) : undefined;

/**
 * When what the page shows was last known, while nothing newer can come. Undefined while all is well. `live` is for
 * values that then arrive by themselves.
 */
export const usePageAge = (live = false) => {
  const { cloudStatus } = useServices();
  const page = use(PageLoads);
  const unanswered = () => [...(page ?? [])].filter(({ error }) => isUnanswered(error));
  const time = useSyncExternalStore(onEvery.second, () => {
    const failedSince = oldest(unanswered());
    if (failedSince !== undefined) return failedSince;
    const { silentSince } = cloudStatus;
    if (silentSince === undefined || passedSince(silentSince) <= patience) return undefined;
    const loads = [...(page ?? [])];
    const heardLast = live ? cloudStatus.socketSilentSince() : undefined;
    if (heardLast !== undefined) return Math.max(heardLast, oldest(loads) ?? 0);
    // Data that came later is from elsewhere, such as a device on this Wi-Fi, and is up to date.
    return oldest(loads.filter(({ loadedAt }) => loadedAt < silentSince));
  });
  if (time === undefined) return undefined;
  const failed = unanswered();
  const isAway = failed.length > 0 || cloudStatus.awaySince !== undefined;
  return {
    time,
    why: isAway ? undefined : S.lnNotLive,
    onRetry: failed.length > 0 ? () => Promise.all(failed.map(({ reload }) => reload())) : undefined,
  };
};

/** Whether the page has heard nothing from the servers, or nothing since that moment while they are silent. */
export const useHasNotHeard = (moment = 0) => {
  const { cloudStatus } = useServices();
  const page = use(PageLoads);
  const [opened] = useState(Date.now);
  return useSyncExternalStore(onEvery.second, () => {
    const { awaySince } = cloudStatus;
    const isHeard = ({ loadedAt }: Shown) =>
      // What came later came from a device on this Wi-Fi.
      awaySince === undefined || (loadedAt >= moment && loadedAt < awaySince);
    // A server that answers at once needs no notice.
    return passedSince(opened) > 1000 && ![...(page ?? [])].some(isHeard);
  });
};

/** Whether the websocket brings nothing, though somebody listens. */
export const useIsSilent = (): boolean => {
  const { cloudStatus } = useServices();
  return useSyncExternalStore(onEvery.second, () => cloudStatus.socketSilentSince() !== undefined);
};

/**
 * Whether the data may be stale. "Online", "Live" and their like then disappear. Values that arrive by themselves
 * (`live`) are up to date for as long as the websocket delivers.
 */
export const useIsOld = ({ live = false } = {}): boolean => {
  const isLoadOld = use(Above) === "old";
  const isPageOld = usePageAge(live) !== undefined;
  const isSilent = useIsSilent();
  return (isLoadOld || isPageOld) && (!live || isSilent);
};
