import * as read from "@/utils/read";
import type { AppDesign } from "../design/AppDesign";
import type { AppWidget } from "../design/AppWidget";
import type { AppZone } from "../design/AppZone";
import { appDrawsNatively } from "../kinds/kindGroups";

/** The tiles whose readings a zone needs: its own, and those behind a floor plan's pins, which sum them up. */
export const followedBy = ({ widgets }: AppZone, { zones }: AppDesign): AppWidget[] => {
  const pins = widgets.flatMap(({ type, opts }) => (type === "floorplan" ? read.objects(opts["pins"]) : []));
  const linked = zones.filter(({ id }) => pins.some((pin) => pin["navTo"] === id));
  return [...widgets, ...linked.flatMap((zone) => zone.widgets)].filter(appDrawsNatively);
};
