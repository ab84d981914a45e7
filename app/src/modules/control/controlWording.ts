import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";

/** In the place of a value that the device has not told. */
export const untold = ({ data, error }: Pick<Load<unknown>, "data" | "error">): string =>
  (data ?? error) === undefined ? "…" : S.cpUnknown;

/** A level from 0 to 255 in percent, and back. */
export const percentOf = (level: number): number => Math.round((level * 100) / 255);
export const levelOf = (percent: number): number => Math.round((percent * 255) / 100);
