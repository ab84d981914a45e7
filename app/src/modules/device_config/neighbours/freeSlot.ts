import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { cfgInt } from "../frame/values";

/** The `devices` of a reply, each with a number for its `id`: its place, where it came without one. */
export const numberedDevices = (reply: JsonObject): JsonObject[] =>
  read.objects(reply["devices"]).map((row, at) => ({ ...row, id: cfgInt(row["id"], at + 1) }));

/** The lowest number that no row has; none when the device is full. */
export const freeSlot = (rows: readonly JsonObject[], total: number): number | undefined => {
  const taken = new Set(rows.map((row) => cfgInt(row["id"])));
  let number = 1;
  while (taken.has(number)) number++;
  return number <= total ? number : undefined;
};

/** What fits into the name of a slot. An emoji counts twice, and isn't cut in half. */
export const nameWithin = (name: string, most: number) => name.slice(0, most).replace(/[\uD800-\uDBFF]$/, "");
