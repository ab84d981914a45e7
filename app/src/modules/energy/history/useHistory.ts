/*
 * Loads the history of some meters over a range, and again at the pace of `rarely`, when the day
 * changes or when other meters are given.
 */
import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { useReturns } from "@/core/data/useReturns";
import { isoDay } from "@/utils/format";
import { isRecent } from "@/utils/known";
import { serverNow } from "@/utils/serverTime";
import { useTimeText } from "@/utils/useNow";
import { rangeBounds, type Range } from "@/widgets/trends/buckets";
import { energyKeys } from "../energyKeys";
import type { Meter } from "../meters/Meter";
import { fetchHistory } from "./fetchHistory";

export function useHistory(meters: readonly Meter[], range: Range) {
  const day = useTimeText(isoDay);
  // How many meters have been silent for longer than `rarely`, as text because useTimeText deals
  // in text; it becomes a number again for useReturns.
  const away = useTimeText((now) =>
    String(meters.filter(({ heardAt }) => !isRecent(heardAt, rarely, now)).length),
  );
  useReturns(Number(away), energyKeys.history);
  return useLoad({
    // Sorted, since the meters change places with every reading.
    key: [...energyKeys.history, range, day, meters.map(({ id }) => id).sort()],
    // The time is read at each load, so a reload under the same key still reaches up to the
    // present.
    load: ({ client }, signal) => fetchHistory(client, meters, rangeBounds(range, serverNow()), signal),
    every: rarely,
  });
}
