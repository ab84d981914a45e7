import * as read from "@/utils/read";
import { isInHours } from "../dnd/DndConfig";

export const saverStyles = ["aurora", "starfield", "minimal", "black"] as const;
export type SaverStyle = (typeof saverStyles)[number];

/** The settings of a phone or tablet on the wall until somebody changes them. */
export const defaultKiosk = {
  wallMode: false,
  /** The home tab shows the wall panel instead of the dashboards. */
  controlPanelHome: false,
  keepAwake: true,
  lockLandscape: false,
  /** Minutes since the last touch; 0 turns it off. */
  screensaverMinutes: 3,
  autoReturnMinutes: 2,
  dimLevel: 0.85,
  saverStyle: "aurora" as SaverStyle,
  clock24h: false,
  saverShowDate: true,
  saverShowSeconds: false,
  nightModeEnabled: false,
  nightStart: 22,
  nightEnd: 7,
  nightBlackout: false,
};

export type KioskConfig = Readonly<typeof defaultKiosk>;

export const isNight = ({ nightModeEnabled, nightStart, nightEnd }: KioskConfig, time: Date): boolean =>
  nightModeEnabled && isInHours(time, nightStart, nightEnd);

/** Members that are unknown or of another type than the default are left out. */
export const readKiosk = (json: unknown): KioskConfig => {
  const stored = read.object(json);
  const known = Object.entries(defaultKiosk).filter(([key, value]) => typeof stored[key] === typeof value);
  const config: KioskConfig = {
    ...defaultKiosk,
    ...Object.fromEntries(known.map(([key]) => [key, stored[key]])),
  };
  return saverStyles.includes(config.saverStyle) ? config : { ...config, saverStyle: "aurora" };
};
