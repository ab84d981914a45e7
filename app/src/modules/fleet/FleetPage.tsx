import { useDeferredValue } from "react";
import { useNow } from "@/utils/useNow";
import { useFleet } from "./data/useFleet";
import { FleetMap } from "./map/FleetMap";
import { FleetOverview } from "./overview/FleetOverview";
import { useFleetView } from "./useFleetView";

export const FleetPage = () => {
  const load = useFleet();
  // Hundreds of vehicles are drawn anew in slices, so that a reload doesn't hold up a finger on the map.
  const data = useDeferredValue(load.data);
  const now = Math.max(useNow(), data?.loadedAt ?? 0);
  const view = useFleetView();
  const View = view.isMap ? FleetMap : FleetOverview;
  return <View fleet={{ ...load, data }} view={view} now={now} />;
};
