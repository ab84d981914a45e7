/*
 * Reads and writes the frames of one direction through the `protoCustom` call, and names the
 * transports that a frame can use.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { DeviceRefusal } from "@/utils/services/device/callDevice";
import { listInOrFail, type ConfigRpc } from "../frame/ConfigRpc";
import { cfgStr } from "../frame/values";

export type Direction = "tx" | "rx";

/** The bits of a frame's `router`. */
export const transports = [
  { bit: 1, label: "TCP" },
  { bit: 2, label: "UDP" },
  { bit: 4, label: "RS485" },
  { bit: 8, label: "RS232" },
  { bit: 16, label: "HTTP GET", needsAddress: true },
  { bit: 32, label: "HTTP POST", needsAddress: true },
];

const textsOf = (frame: JsonObject) => ({ message: cfgStr(frame["message"]), url: cfgStr(frame["url"]) });

export const readFrames = async (rpc: ConfigRpc, dir: Direction) =>
  read.objects(listInOrFail(await rpc.call("protoCustom", { action: "get", dir }), "rows"));

export async function writeFrames(rpc: ConfigRpc, dir: Direction, frames: readonly JsonObject[]) {
  // The texts are spread last so that they replace what the frame holds: `{ router: 5 }` leaves
  // with router 5 and an empty `message` and `url`. Its other keys pass through as they are.
  const data = frames.map((frame) => ({ ...frame, ...textsOf(frame) }));
  const reply = await rpc.call("protoCustom", { action: "set", dir, data });
  // Unlike a section, this table is stored only when the device says so.
  if (reply["status"] !== "success") throw new DeviceRefusal(reply);
}
