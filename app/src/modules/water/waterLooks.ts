/*
 * Decides how water sensors and their alerts look: icons by sensor kind, icon and colour by alert
 * type, and a tank's colour by its level. `levelColor` passes the level to `levelState` only while
 * the reading is live, so an old reading gets the same grey as none.
 */
import DangerIcon from "~icons/material-symbols/dangerous-outline-rounded";
import WarningIcon from "~icons/material-symbols/warning-rounded";
import LowIcon from "~icons/material-symbols/water-drop-outline-rounded";
import DropIcon from "~icons/material-symbols/water-drop-rounded";
import HighIcon from "~icons/material-symbols/water-rounded";
import WavesIcon from "~icons/material-symbols/waves-rounded";
import { Ks } from "@/config/themes";
import { isLive } from "@/utils/known";
import type { Fill } from "./live/Readings";
import type { Tank } from "./sensors/Sensor";

const { danger, warning } = Ks.palette;

export const waterBlue = "#2194f2";
export const idleColor = "var(--ks-text-lo)";

export const sensorIcons = { tank: DropIcon, flow: WavesIcon };

/**
 * The keys are the alert types as text; `get` returns undefined for a type that isn't listed.
 */
export const alertLooks = new Map([
  ["low_level", { icon: LowIcon, color: warning }],
  ["high_level", { icon: HighIcon, color: warning }],
  ["leak", { icon: WarningIcon, color: danger }],
  ["pump_dry_run", { icon: DangerIcon, color: danger }],
]);

/**
 * Both limits belong to their alert: with 20 and 90, a level of 20 is low and 90 is high. Low is
 * tested first, so it wins if the limits overlap.
 */
export function levelState({ lowPct, highPct }: Tank, level: number | undefined) {
  if (level === undefined) return "unknown";
  if (level <= lowPct) return "low";
  return level >= highPct ? "high" : "fine";
}

/** Grey if the tank hasn't reported lately. */
export const levelColor = (tank: Tank, fill: Fill | undefined): string =>
  ({ unknown: idleColor, low: danger, high: warning, fine: waterBlue })[
    levelState(tank, fill && isLive(fill) ? fill.levelPct : undefined)
  ];
