import type { JsonObject } from "@kestrin/client";
import { DeviceCapabilities } from "@/modules/device/DeviceCapabilities";
import { setCall } from "@/modules/device/setCommand";
import * as read from "@/utils/read";
import { commandOf, isOn } from "../Automation";

export const actionKinds = ["output", "dac", "flag", "siren", "delay", "notify", "scene"] as const;
export type ActionKind = (typeof actionKinds)[number];

interface OnDevice {
  readonly deviceId: string;
  /** Shown until the list of devices has it. */
  readonly deviceName?: string | undefined;
}

export interface OutputAction extends OnDevice {
  readonly kind: "output";
  /** The channel as people count it, from 1. */
  readonly index: number;
  /** Of a stored one: the device's own number, from which `channelOf` finds the channel. */
  readonly wire?: number;
  readonly on: boolean;
}

type Doing =
  | OutputAction
  | (OnDevice & { readonly kind: "dac"; readonly index: number; readonly value: number })
  | (OnDevice & { readonly kind: "flag"; readonly index: number; readonly on: boolean })
  | (OnDevice & { readonly kind: "siren"; readonly on: boolean; readonly seconds: number })
  | { readonly kind: "delay"; readonly seconds: number }
  | { readonly kind: "notify"; readonly title: string; readonly body: string }
  | { readonly kind: "scene"; readonly sceneId: string };

/** The editor adds and removes actions but doesn't change them, so a stored one is saved as it was read. */
export type ShownAction = Doing & { readonly stored?: unknown };

/** "kept" is a stored action that the editor can't show. It is saved unchanged. */
export type EditorAction = ShownAction | { readonly kind: "kept"; readonly stored: unknown };

const readCommand = (action: JsonObject): Doing => {
  const params = read.object(action["params"]);
  const deviceId = read.spelled(action["deviceId"]);
  const index = read.whole(params["index"]) ?? 1;
  const kind = commandOf(action);
  if (kind === "dac") return { kind, deviceId, index, value: read.whole(params["value"]) ?? 0 };
  if (kind === "siren")
    return { kind, deviceId, on: isOn(params), seconds: read.whole(params["duration_s"]) ?? 10 };
  const on = isOn(params);
  return kind === "flag" ? { kind, deviceId, index, on } : { kind, deviceId, index, wire: index, on };
};

export const readAction = (stored: unknown): EditorAction => {
  const action = read.object(stored);
  switch (action["type"]) {
    case "device":
      return { ...readCommand(action), stored };
    case "delay":
      return { kind: "delay", stored, seconds: read.whole(action["seconds"]) ?? 10 };
    case "notify":
      return {
        kind: "notify",
        stored,
        title: read.spelled(action["title"]),
        body: read.spelled(action["body"]),
      };
    case "scene":
      return { kind: "scene", stored, sceneId: read.spelled(action["sceneId"]) };
    default:
      return { kind: "kept", stored };
  }
};

export const channelOf = ({ index, wire }: OutputAction, { io_map } = DeviceCapabilities.standard) =>
  wire === undefined ? index : wire - io_map.out_base + 1;

const callOf = (action: Extract<Doing, OnDevice>, capabilities: DeviceCapabilities) => {
  if (action.kind === "dac") return setCall("dac", action.index, action.value);
  if (action.kind === "siren") return setCall("siren", 1, action.on, capabilities, action.seconds);
  const index = action.kind === "flag" ? action.index : channelOf(action, capabilities);
  return setCall(action.kind, index, action.on, capabilities);
};

/** The capabilities are those of the action's device; only a new output needs them. */
export const automationActionToBackend = (
  action: EditorAction,
  capabilities = DeviceCapabilities.standard,
): unknown => {
  if (action.kind === "kept" || action.stored !== undefined) return action.stored;
  if (action.kind === "delay") return { type: "delay", seconds: action.seconds };
  if (action.kind === "notify") return { type: "notify", title: action.title, body: action.body };
  if (action.kind === "scene") return { type: "scene", sceneId: action.sceneId };
  return { type: "device", deviceId: action.deviceId, ...callOf(action, capabilities) };
};
