import { useDeferredValue, useMemo } from "react";
import { useIsOld } from "@/core/data/pageAge";
import { useNow } from "@/utils/useNow";
import type { Fleet } from "./data/Fleet";
import { useFleet } from "./data/useFleet";
import { FleetMap } from "./map/FleetMap";
import { FleetOverview } from "./overview/FleetOverview";
import { useFleetView } from "./useFleetView";

/** While the data is stale, positions are uncertain. Without a fix they show in grey. */
const withoutFix = (fleet: Fleet | undefined) =>
  fleet && { ...fleet, vehicles: fleet.vehicles.map((vehicle) => ({ ...vehicle, hasFix: false })) };

/** Several reloads without an answer, as on a return to the app. */
const unanswered = 60_000;

export const FleetPage = () => {
  const load = useFleet();
  const time = useNow();
  const { loadedAt = time } = load.data ?? {};
  const isOld = useIsOld() || load.lastKnown !== undefined || time - loadedAt > unanswered;
  const known = useMemo(() => (isOld ? withoutFix(load.data) : load.data), [isOld, load.data]);
  // React renders hundreds of vehicles in slices, so that a reload doesn't block a finger on the map.
  const data = useDeferredValue(known);
  // While the data is stale its age stands still: otherwise every vehicle would soon count as offline.
  const now = isOld ? loadedAt : Math.max(time, loadedAt);
  const view = useFleetView();
  const View = view.isMap ? FleetMap : FleetOverview;
  return <View fleet={{ ...load, data }} view={view} now={now} />;
};
