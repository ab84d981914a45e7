import { isObject } from "@kestrin/client";
import { isInHours } from "../dnd/DndConfig";

export const saverStyles = ["aurora", "starfield", "minimal", "black"] as const;
export type SaverStyle = (typeof saverStyles)[number];

/** How a phone or tablet behaves that hangs on the wall. */
export interface KioskConfig {
  readonly wallMode: boolean;
  /** The home tab shows the wall panel instead of the dashboards. */
  readonly controlPanelHome: boolean;
  readonly keepAwake: boolean;
  readonly lockLandscape: boolean;
  /** Counted from the last touch; 0 switches them off. */
  readonly screensaverMinutes: number;
  readonly autoReturnMinutes: number;
  readonly dimLevel: number;
  readonly saverStyle: SaverStyle;
  readonly clock24h: boolean;
  readonly saverShowDate: boolean;
  readonly saverShowSeconds: boolean;
  readonly nightModeEnabled: boolean;
  readonly nightStart: number;
  readonly nightEnd: number;
  readonly nightBlackout: boolean;
}

export const defaultKiosk: KioskConfig = {
  wallMode: false,
  controlPanelHome: false,
  keepAwake: true,
  lockLandscape: false,
  screensaverMinutes: 3,
  autoReturnMinutes: 2,
  dimLevel: 0.85,
  saverStyle: "aurora",
  clock24h: false,
  saverShowDate: true,
  saverShowSeconds: false,
  nightModeEnabled: false,
  nightStart: 22,
  nightEnd: 7,
  nightBlackout: false,
};

export const isNight = ({ nightModeEnabled, nightStart, nightEnd }: KioskConfig, time: Date): boolean =>
  nightModeEnabled && isInHours(time, nightStart, nightEnd);

/** Members of another kind than the defaults', and those that nobody knows, are left out. */
export const readKiosk = (json: unknown): KioskConfig => {
  const stored = isObject(json) ? json : {};
  const known = Object.entries(defaultKiosk).filter(([key, value]) => typeof stored[key] === typeof value);
  const config: KioskConfig = {
    ...defaultKiosk,
    ...Object.fromEntries(known.map(([key]) => [key, stored[key]])),
  };
  return saverStyles.includes(config.saverStyle) ? config : { ...config, saverStyle: "aurora" };
};
