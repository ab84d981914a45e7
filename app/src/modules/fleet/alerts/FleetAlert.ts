/*
 * Reads an alert from JSON: missing texts become empty, while a missing time stays undefined, so
 * that it can't be mistaken for a real one.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

export interface FleetAlert {
  readonly id: string;
  readonly type: string;
  readonly message: string;
  readonly deviceName: string;
  readonly ts: number | undefined;
}

export const readAlert = (json: JsonObject): FleetAlert => ({
  id: read.asText(json["id"]) ?? "",
  type: read.text(json["type"]) ?? "",
  message: read.asText(json["message"]) ?? "",
  deviceName: read.asText(json["deviceName"]) ?? "",
  ts: read.time(json["ts"]),
});
