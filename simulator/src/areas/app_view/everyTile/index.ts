import type { Devices } from "../../device/devices";
import { design } from "../designing";
import { chartsZone } from "./charts";
import { controlsZone } from "./controls";
import { lampsZone, metersZone } from "./meters";
import { readingsZone, sensorsZone } from "./readings";
import { mediaZone } from "./media";
import { placesZone } from "./places";
import { switchesZone } from "./switches";
import { summariesZone } from "./summaries";
import { textsZone } from "./texts";

/** Each family of tiles creates its own zone, and adds to the devices what that needs. */
const families: readonly ((devices: Devices, origin: string) => unknown)[] = [
  // In the order of the tabs.
  readingsZone,
  sensorsZone,
  switchesZone,
  controlsZone,
  metersZone,
  lampsZone,
  chartsZone,
  textsZone,
  summariesZone,
  mediaZone,
  placesZone,
];

/** Every kind of tile, bound to devices that answer. */
export const everyTile = (devices: Devices, origin: string) =>
  design(families.map((zoneOf) => zoneOf(devices, origin)));
