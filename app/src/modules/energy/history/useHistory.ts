import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { rangeBounds, type Range } from "@/widgets/trends/buckets";
import { energyKeys } from "../energyKeys";
import { meterId, type Meter } from "../meters/Meter";
import { fetchHistory } from "./fetchHistory";
import { serverNow } from "@/utils/serverTime";

export function useHistory(meters: readonly Meter[], range: Range) {
  const { client } = useServices();
  return useLoad({
    // Sorted, since the meters change places with every reading.
    key: [...energyKeys.history, range, meters.map(meterId).sort()],
    load: () => fetchHistory(client, meters, rangeBounds(range, serverNow())),
  });
}
