import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

/** Machines are set up on the web. The app only reads them. */
export interface Machine {
  /** Its place in the list. */
  readonly id: string;
  readonly name: string | undefined;
  readonly deviceId: string;
  readonly deviceName: string | undefined;
  /** From 0.5 up it runs. */
  readonly runKey: string;
  /** Counts all parts, good and bad. */
  readonly countKey: string;
  readonly rejectKey: string | undefined;
  readonly idealRatePerMin: number;
  readonly plannedMinPerDay: number;
}

const readMachine = (json: JsonObject, place: number): Machine => ({
  id: String(place),
  name: read.text(json["name"]),
  deviceId: read.text(json["deviceId"]) ?? "",
  deviceName: read.text(json["deviceName"]),
  runKey: read.text(json["runKey"]) ?? "do1",
  countKey: read.text(json["countKey"]) ?? "counter1",
  rejectKey: read.text(json["rejectKey"]),
  idealRatePerMin: read.decimal(json["idealRatePerMin"]) ?? 1,
  plannedMinPerDay: read.decimal(json["plannedMinPerDay"]) ?? 480,
});

export const readMachines = (stored: unknown): Machine[] =>
  read
    .objects(stored)
    .map(readMachine)
    .filter(({ deviceId }) => deviceId !== "");
