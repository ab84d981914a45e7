/*
 * Derives the look of the screensaver from the settings and the time; night overrides the chosen
 * style.
 */
import { clamp } from "@/utils/round";
import { isNight, type KioskConfig, type SaverStyle } from "@/utils/services/kiosk/KioskConfig";

export interface SaverLook {
  readonly style: SaverStyle;
  /** The opacity of the digits. */
  readonly brightness: number;
  readonly glows: boolean;
  /** Nothing but black. */
  readonly isBlank: boolean;
}

export const saverLook = (config: KioskConfig, time: Date): SaverLook => {
  // The night dims this clamped value further: a level of 0.2 counts as 0.35 and becomes 0.147,
  // while 1 becomes 0.42 and is cut to 0.4.
  const brightness = clamp(config.dimLevel, 0.35, 1);
  if (isNight(config, time))
    return {
      style: "black",
      brightness: clamp(brightness * 0.42, 0.12, 0.4),
      glows: false,
      isBlank: config.nightBlackout,
    };
  const style = config.saverStyle;
  return { style, brightness, glows: style === "aurora" || style === "minimal", isBlank: false };
};
