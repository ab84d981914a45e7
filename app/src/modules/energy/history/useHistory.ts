import { rarely } from "@/core/data/Load";
import { useLoad } from "@/core/data/useLoad";
import { isoDay } from "@/utils/format";
import { serverNow } from "@/utils/serverTime";
import { useTimeText } from "@/utils/useNow";
import { rangeBounds, type Range } from "@/widgets/trends/buckets";
import { energyKeys } from "../energyKeys";
import type { Meter } from "../meters/Meter";
import { fetchHistory } from "./fetchHistory";

export function useHistory(meters: readonly Meter[], range: Range) {
  const day = useTimeText(isoDay);
  return useLoad({
    // Sorted, since the meters change places with every reading.
    key: [...energyKeys.history, range, day, meters.map(({ id }) => id).sort()],
    load: ({ client }, signal) => fetchHistory(client, meters, rangeBounds(range, serverNow()), signal),
    every: rarely,
  });
}
