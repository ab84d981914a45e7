import type { JsonObject } from "@kestrin/client";
import type { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { setCall } from "@/modules/device/setCommand";
import * as read from "@/utils/read";

export type SceneActionKind = "output" | "dac" | "flag" | "siren";

/** A scene's command to one device. */
export interface SceneAction {
  readonly deviceId: string;
  readonly deviceName: string;
  readonly kind: SceneActionKind;
  /** The channel's number, from 1. For a stored output it is correct only after `resolved`. */
  readonly index: number;
  readonly value: boolean;
  /** Of an analog output, in percent. */
  readonly level: number;
  /** How long a siren sounds. */
  readonly seconds: number;
  /** For a stored output: the device's own number for it. */
  readonly storedIndex?: number;
  /** The original, which is saved unchanged: a method that the app doesn't know must not turn into another. */
  readonly stored?: JsonObject;
}

export const asInt = (value: unknown) =>
  typeof value === "number" ? Math.round(value) : read.integer(value);

const asBool = (value: unknown) => value === true || value === 1 || value === "1" || value === "true";

export const SceneAction = {
  fromBackendAction(stored: JsonObject): SceneAction {
    const method = (read.asText(stored["method"]) ?? "").toLowerCase();
    const { index, value, on, duration_s } = read.object(stored["params"]);
    const action = {
      deviceId: read.asText(stored["deviceId"]) ?? "",
      deviceName: read.asText(stored["deviceName"]) ?? "Device",
      index: asInt(index) ?? 1,
      value: asBool(value ?? on),
      level: 50,
      seconds: 10,
      stored,
    };
    if (method.startsWith("setdac")) return { ...action, kind: "dac", value: true, level: asInt(value) ?? 0 };
    if (method.startsWith("setflag")) return { ...action, kind: "flag" };
    if (method.startsWith("setsiren"))
      return { ...action, kind: "siren", index: 1, value: asBool(on), seconds: asInt(duration_s) ?? 10 };
    return { ...action, kind: "output", storedIndex: action.index };
  },

  /** A new output gets its device's own method and numbering. */
  toBackendAction(action: SceneAction, capabilities?: DeviceCapabilities): JsonObject {
    const { stored, deviceId, deviceName, kind, index, value, level, seconds } = action;
    const call = setCall(kind, index, kind === "dac" ? level : value, capabilities, seconds);
    return stored ?? { type: "device", deviceId, deviceName, ...call };
  },

  resolved: (action: SceneAction, { io_map }: DeviceCapabilities): SceneAction =>
    action.storedIndex === undefined
      ? action
      : { ...action, index: action.storedIndex - io_map.out_base + 1 },
};
