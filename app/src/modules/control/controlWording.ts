import { S } from "@/generated/S";
import { isForbidden } from "@/utils/services/brand/whyNotDone";
import { DeviceRefusal } from "@/utils/services/device/callDevice";
import type { ControlView } from "./board/Control";

/** In the place of a value that the device has not told. */
export const untold = (reading: ControlView<unknown>["reading"]): string =>
  reading === "pending" ? "…" : S.cpUnknown;

/** Why a command was not done: in the device's own words, where it has any. */
export const whyNotTaken = (error: unknown, name: string): string =>
  isForbidden(error)
    ? S.cmNoAccess
    : error instanceof DeviceRefusal && error.said
      ? `${name}: ${error.said}`
      : S.dvCantReach(name);

/** A level from 0 to 255 in percent, and back. */
export const percentOf = (level: number): number => Math.round((level * 100) / 255);
export const levelOf = (percent: number): number => Math.round((percent * 255) / 100);
