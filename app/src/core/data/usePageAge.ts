import { use, useSyncExternalStore } from "react";
import { useServices } from "@/core/context/services";
import { isUnanswered } from "@/utils/services/failure/failureOf";
import { onEvery } from "@/utils/useNow";
import { passedSince } from "@/utils/passedSince";
import { PageLoads, type Shown } from "./PageLoads";

/** A connection that broke is usually back sooner, and nobody needs to hear of it. */
const patience = 8000;

const isOld = ({ lastKnown, error }: Shown) => lastKnown !== undefined && isUnanswered(error);

interface Options {
  /** Where no page around this gathers what it has loaded. */
  load?: Shown | undefined;
  /** Values arrive by themselves while all is well. */
  live?: boolean | undefined;
}

/**
 * When what the page shows was last known, while nothing newer can come. Undefined while all is well: only then may
 * a word such as "Online" stand there as if it were so.
 */
export const usePageAge = ({ load, live = false }: Options = {}) => {
  const { cloudStatus } = useServices();
  const gathered = use(PageLoads);
  const loads = () => [...(gathered ?? (load ? [load] : []))];
  const time = useSyncExternalStore(onEvery.second, () => {
    const unanswered = loads().filter(isOld);
    if (unanswered.length > 0) return Math.min(...unanswered.map(({ lastKnown }) => lastKnown!));
    const { silentSince } = cloudStatus;
    if (silentSince === undefined || passedSince(silentSince) <= patience) return undefined;
    const times = loads().flatMap(({ loadedAt }) => loadedAt ?? []);
    const heardLast = live ? cloudStatus.socketSilentSince() : undefined;
    if (heardLast !== undefined) return Math.max(heardLast, times.length > 0 ? Math.min(...times) : 0);
    // What has come since then came from somebody else, such as a device on this Wi-Fi, and is true.
    const old = times.filter((time) => time < silentSince);
    return old.length > 0 ? Math.min(...old) : undefined;
  });
  if (time === undefined) return undefined;
  const failed = loads().filter(isOld);
  return {
    time,
    /** Else only the websocket is silent. */
    isAway: failed.length > 0 || cloudStatus.awaySince !== undefined,
    reload: failed.length > 0 ? () => Promise.all(failed.map(({ reload }) => reload())) : undefined,
  };
};
