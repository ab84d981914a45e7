/*
 * Translates stored conditions into what the editor can show, and back again on saving. Reading
 * keeps the stored original beside the editable members. Writing compares what the untouched form
 * would have written with what it writes now, and changes only those members, so that members
 * unknown to the editor survive.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { numberOrText, partsOfTime, timeText } from "./typed";
import { withChanges } from "./withChanges";

export interface TimeWindow {
  readonly type: "timeWindow";
  /** "HH:MM". A window that begins after it ends runs over midnight. */
  readonly from: string;
  readonly to: string;
}

export interface DeviceState {
  readonly type: "deviceState";
  readonly deviceId: string;
  readonly key: string;
  readonly op: string;
  readonly value: string;
}

/** "kept" is a stored condition that the editor can't show. It is saved unchanged. */
export type EditorCondition = (TimeWindow | DeviceState | { readonly type: "kept" }) & {
  /**
   * The condition as the backend gave it, or undefined for one that was added in the editor.
   */
  readonly stored?: unknown;
};

export const newTimeWindow: TimeWindow = { type: "timeWindow", from: "08:00", to: "18:00" };

export const newDeviceState = (deviceId = ""): DeviceState => ({
  type: "deviceState",
  deviceId,
  key: "sensor1",
  op: "==",
  value: "1",
});

const parseHm = (stored: unknown, fallback: string) => {
  const [hour, minute] = partsOfTime(read.spelled(stored));
  // Both parts are needed, or the whole fallback is used: "8:5" becomes "08:05", but "8" or "8:x"
  // gives the fallback.
  return hour === undefined || minute === undefined ? fallback : timeText(hour, minute);
};

export const readCondition = (stored: unknown): EditorCondition => {
  const { type, from, to, deviceId, key, op, value } = read.object(stored);
  if (type === "timeWindow")
    return { type, stored, from: parseHm(from, newTimeWindow.from), to: parseHm(to, newTimeWindow.to) };
  // Any other type goes through untouched, with nothing but its stored form.
  if (type !== "deviceState") return { type: "kept", stored };
  return {
    type,
    stored,
    deviceId: read.spelled(deviceId),
    key: read.spelled(key),
    op: read.spelled(op) || "==",
    value: read.spelled(value),
  };
};

const written = (condition: EditorCondition): JsonObject => {
  // conditionToBackend returns a kept condition before it gets here. This branch also narrows the
  // type for the lines below.
  if (condition.type === "kept") return {};
  if (condition.type === "timeWindow")
    return { type: condition.type, from: condition.from, to: condition.to };
  const { type, deviceId, key, op, value } = condition;
  return { type, deviceId, key: key.trim(), op, value: numberOrText(value) };
};

export const conditionToBackend = (condition: EditorCondition): unknown => {
  const { type, stored } = condition;
  if (type === "kept") return stored;
  if (stored === undefined) return written(condition);
  // A stored "8:00" is shown as "08:00". Without an edit, both written forms say "08:00", so no
  // change is found and "8:00" stays as it was.
  return withChanges(read.object(stored), written(readCondition(stored)), written(condition));
};
