/*
 * Holds what tells one two-state sensor from another: icon, words, colours and how it calls. The
 * status tile reads a row by the widget's type and does the rest alike for all kinds. Words and
 * colours are pairs in the same order, on before off, and the tile picks from both by that
 * position.
 */
import DangerousIcon from "~icons/material-symbols/dangerous-rounded";
import DirectionsCarIcon from "~icons/material-symbols/directions-car-rounded";
import DoorFrontIcon from "~icons/material-symbols/door-front-rounded";
import KeyIcon from "~icons/material-symbols/key-rounded";
import LocalFireDepartmentIcon from "~icons/material-symbols/local-fire-department-rounded";
import LocationOnIcon from "~icons/material-symbols/location-on-rounded";
import MemoryIcon from "~icons/material-symbols/memory-rounded";
import RadarIcon from "~icons/material-symbols/radar-rounded";
import SensorsIcon from "~icons/material-symbols/sensors-rounded";
import ToggleOffIcon from "~icons/material-symbols/toggle-off-rounded";
import VideocamIcon from "~icons/material-symbols/videocam-rounded";
import WaterDamageIcon from "~icons/material-symbols/water-damage-rounded";
import WindowIcon from "~icons/material-symbols/window-rounded";
import type { Icon } from "@/config/themes";
import type { KindOf } from "../../kinds/catalogue";
import type { StateWords } from "../../values/codec";

/**
 * A row describes both states. Just the second colour and the call may be left out.
 */
interface Row {
  readonly icon: Icon;
  /**
   * They are used twice: to read the reported value, and to word the state. Swapping a pair would
   * therefore turn the meaning round, not just the text.
   */
  readonly words: StateWords;
  readonly colors: readonly [on: string, off?: string];
  /** While it is on, its badge sends out rings. An alarm also fills the tile. */
  readonly calls?: "notice" | "alarm";
}

/**
 * Shared so that the rows agree. Red isn't always an alarm: a live camera has it too.
 */
const [red, green] = ["#ef4444", "#16a34a"];

/**
 * The type demands a row for each status kind, which the tile's lookup relies on. A closed contact
 * takes its second colour, green, and is inked with it. A low floatswitch has no second colour, so
 * its tile keeps red as tint, unlit and with plain text. A tripped estop fills the tile, while an
 * open door lights it softly and sends out rings.
 */
export const appStatusTable: Readonly<Record<KindOf<"status">, Row>> = {
  cctv: { icon: VideocamIcon, words: ["live", "off"], colors: [red], calls: "notice" },
  plc: { icon: MemoryIcon, words: ["run", "stop"], colors: [green] },
  estop: { icon: DangerousIcon, words: ["tripped", "ready"], colors: [red], calls: "alarm" },
  proximity: { icon: RadarIcon, words: ["detect", "clear"], colors: ["#0ea5e9"] },
  floatswitch: { icon: ToggleOffIcon, words: ["high", "low"], colors: [red] },
  ignition: { icon: KeyIcon, words: ["on", "off"], colors: [green] },
  vehicle: { icon: DirectionsCarIcon, words: ["moving", "parked"], colors: [green] },
  geofence: { icon: LocationOnIcon, words: ["inside", "outside"], colors: [green] },
  motion: { icon: SensorsIcon, words: ["motion", "clear"], colors: [red, "#94a3b8"], calls: "notice" },
  contact: { icon: DoorFrontIcon, words: ["open", "closed"], colors: [red, green], calls: "notice" },
  doorsensor: { icon: DoorFrontIcon, words: ["open", "closed"], colors: [red, green], calls: "notice" },
  window: { icon: WindowIcon, words: ["open", "closed"], colors: [red, green], calls: "notice" },
  leak: { icon: WaterDamageIcon, words: ["leak", "dry"], colors: ["#3b82f6", green], calls: "alarm" },
  smoke: { icon: LocalFireDepartmentIcon, words: ["smoke", "clear"], colors: [red, green], calls: "alarm" },
};
