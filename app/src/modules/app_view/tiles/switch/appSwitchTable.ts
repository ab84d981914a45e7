/*
 * Holds what tells one switchable output from another: its icons, its words for on and off, and
 * its colour. The switch tile looks a row up by the widget's type and fills in what the row leaves
 * out, so a row states only where it differs from a plain switch.
 */
import AcUnitIcon from "~icons/material-symbols/ac-unit-rounded";
import AirIcon from "~icons/material-symbols/air-rounded";
import FlagIcon from "~icons/material-symbols/flag-rounded";
import FlagOutlineIcon from "~icons/material-symbols/flag-outline-rounded";
import GarageIcon from "~icons/material-symbols/garage-rounded";
import HotTubIcon from "~icons/material-symbols/hot-tub-rounded";
import LightbulbIcon from "~icons/material-symbols/lightbulb-rounded";
import LightbulbOutlineIcon from "~icons/material-symbols/lightbulb-outline-rounded";
import LockIcon from "~icons/material-symbols/lock-rounded";
import LockOpenIcon from "~icons/material-symbols/lock-open-rounded";
import PowerIcon from "~icons/material-symbols/power-plug-rounded";
import PowerOffIcon from "~icons/material-symbols/power-plug-off-rounded";
import PowerSettingsNewIcon from "~icons/material-symbols/power-settings-new-rounded";
import PrecisionManufacturingIcon from "~icons/material-symbols/precision-manufacturing-rounded";
import ShowerIcon from "~icons/material-symbols/shower-rounded";
import SpeakerIcon from "~icons/material-symbols/speaker-rounded";
import TvIcon from "~icons/material-symbols/tv-rounded";
import TvOffIcon from "~icons/material-symbols/tv-off-rounded";
import type { Icon } from "@/config/themes";
import type { KindOf } from "../../kinds/catalogue";
import type { StateWords } from "../../values/codec";

/**
 * Just the icon is required; the tile has a default for the rest.
 */
interface Row {
  readonly icon: Icon;
  /**
   * Without it, the same icon serves both states, and light and text tell them apart.
   */
  readonly offIcon?: Icon;
  /** The words for on and off, if they are others. */
  readonly words?: StateWords;
  /**
   * It goes before the widget's chosen colour and the accent. A switch or toggle has none here, so
   * those two decide its tint, while a smartplug is green unless its state brings a colour.
   */
  readonly color?: string;
}

/**
 * The type demands a row for each switch kind, which the tile's lookup relies on. The first word
 * is the state that lights the tile: a lock is lit while locked, a garage while open. Swapping a
 * pair would also reverse how the reported value is read. For an rgblight the colour here serves
 * until the light reports its own.
 */
export const appSwitchTable: Readonly<Record<KindOf<"switch">, Row>> = {
  switch: { icon: PowerSettingsNewIcon },
  toggle: { icon: PowerSettingsNewIcon },
  flag: { icon: FlagIcon, offIcon: FlagOutlineIcon },
  smartplug: { icon: PowerIcon, offIcon: PowerOffIcon, color: "#22c55e" },
  fan: { icon: AirIcon, color: "#18c8c8" },
  lock: { icon: LockIcon, offIcon: LockOpenIcon, words: ["locked", "unlocked"], color: "#22c58b" },
  garage: { icon: GarageIcon, words: ["open", "closed"], color: "#38bdf8" },
  ac: { icon: AcUnitIcon, words: ["cool", "off"], color: "#0ea5e9" },
  waterheater: { icon: HotTubIcon, words: ["heating", "off"], color: "#ef4444" },
  tv: { icon: TvIcon, offIcon: TvOffIcon, color: "#6366f1" },
  speaker: { icon: SpeakerIcon, color: "#a855f7" },
  robotarm: { icon: PrecisionManufacturingIcon, words: ["run", "idle"], color: "#6366f1" },
  sprinkler: { icon: ShowerIcon, color: "#0ea5e9" },
  rgblight: { icon: LightbulbIcon, offIcon: LightbulbOutlineIcon, color: "#a855f7" },
};
