import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

/** Machines are set up on the web. The app only reads them. */
export type Machine = Readonly<ReturnType<typeof readMachine>>;

const readMachine = (json: JsonObject, place: number) => ({
  /** Its place in the list. */
  id: String(place),
  name: read.text(json["name"]),
  deviceId: read.text(json["deviceId"]) ?? "",
  deviceName: read.text(json["deviceName"]),
  /** The machine runs while this reading is 0.5 or more. */
  runKey: read.text(json["runKey"]) ?? "do1",
  /** Counts all parts, good and bad. */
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
