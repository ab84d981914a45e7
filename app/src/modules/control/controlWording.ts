import { S } from "@/generated/S";
import type { ControlView } from "./board/Control";

/** In the place of a value that the device has not told. */
export const untold = (reading: ControlView<unknown>["reading"]): string =>
  reading === "pending" ? "…" : S.cpUnknown;

/** A level from 0 to 255 in percent, and back. */
export const percentOf = (level: number): number => Math.round((level * 100) / 255);
export const levelOf = (percent: number): number => Math.round((percent * 255) / 100);
