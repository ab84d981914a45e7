/*
 * Defines the trigger as the editor holds it and converts it from and to the backend's form.
 * readTrigger fills the settings of the stored kind and leaves the usual values in the others.
 * triggerToBackend writes only the members that belong to the current kind, so what was tried
 * under another kind doesn't reach the backend.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { typedPlace } from "@/utils/typedNumber";
import { serverNow } from "@/utils/serverTime";
import type { Automation } from "../Automation";
import { daysOf } from "../automationWording";
import { numberOrText, partsOfTime, timeText } from "./typed";

/**
 * The kinds that can be edited, in the order in which they are offered.
 */
export const triggerKinds = ["schedule", "timer", "device", "sun", "weather", "geofence"] as const;

/** The settings of all kinds side by side, so that trying another kind loses nothing. */
export interface EditorTrigger {
  /**
   * Any text, not only one of triggerKinds: a stored kind that the editor doesn't know has to be
   * kept as it is.
   */
  readonly kind: string;
  /** "HH:MM" */
  readonly time: string;
  readonly days: readonly number[];
  /**
   * Milliseconds since the epoch. 0 means that no moment has been set, as in a trigger read from
   * another kind.
   */
  readonly fireAt: number;
  readonly deviceId: string;
  readonly key: string;
  readonly op: string;
  readonly value: string;
  readonly cooldownSec: number;
  readonly event: string;
  readonly offsetMin: number;
  /**
   * The coordinates stay as typed, so that a half-finished number isn't lost. typedPlace converts
   * them on saving.
   */
  readonly lat: string;
  readonly lng: string;
  /**
   * Separate from `key`, so that choosing a weather value doesn't overwrite the reading chosen for
   * a device.
   */
  readonly weatherKey: string;
  readonly radiusM: number;
  readonly on: string;
}

/**
 * Counts from the server's time, so a phone with a wrong clock still proposes a moment that lies
 * ahead.
 */
export const inAnHour = () => serverNow() + 3_600_000;

export const newTrigger = (): EditorTrigger => ({
  kind: "schedule",
  time: "18:30",
  days: [],
  fireAt: inAnHour(),
  deviceId: "",
  key: "temperature",
  op: ">",
  value: "30",
  cooldownSec: 300,
  event: "sunset",
  offsetMin: 0,
  lat: "",
  lng: "",
  weatherKey: "temperature_2m",
  radiusM: 150,
  on: "enter",
});

/**
 * Fills in what is missing: nothing stored gives 18:30, "7" gives 07:00, and "7:x" gives 07:30,
 * because its minute is there but can't be read.
 */
const readTime = (stored: unknown) => {
  const parts = partsOfTime(read.asText(stored) ?? "18:30");
  return timeText(parts[0] ?? 18, parts.length < 2 ? 0 : (parts[1] ?? 30));
};

export const readTrigger = ({ kind, trigger, cooldownSec }: Automation): EditorTrigger => {
  // Reading the same trigger twice must give equal results: otherwise somebody else would seem to have changed it.
  const usual = { ...newTrigger(), kind, fireAt: 0 };
  // An empty text counts as missing and gives way to the fallback.
  const text = (key: string, otherwise = "") => read.spelled(trigger[key]) || otherwise;
  const place = { lat: text("lat"), lng: text("lng") };
  // No usual value for `value`: a stored trigger without one shows an empty field, not the 30 that
  // a new trigger begins with.
  const comparison = { op: text("op", usual.op), value: text("value"), cooldownSec };
  switch (kind) {
    case "schedule":
      return {
        ...usual,
        time: readTime(trigger["time"]),
        days: daysOf(trigger),
      };
    case "timer":
      return { ...usual, fireAt: read.time(trigger["fireAt"]) ?? inAnHour() };
    case "device":
      return { ...usual, ...comparison, deviceId: text("deviceId"), key: text("key") };
    case "sun":
      return {
        ...usual,
        ...place,
        event: text("event", usual.event),
        offsetMin: read.whole(trigger["offsetMin"]) ?? 0,
      };
    case "weather":
      return { ...usual, ...place, ...comparison, weatherKey: text("key", usual.weatherKey) };
    case "geofence":
      return {
        ...usual,
        ...place,
        radiusM: read.whole(trigger["radiusM"]) ?? usual.radiusM,
        on: text("on", usual.on),
      };
    default:
      // An unknown kind keeps its name and gets the usual settings, none of which triggerToBackend
      // writes for it.
      return usual;
  }
};

export const triggerToBackend = (trigger: EditorTrigger): JsonObject => {
  const { kind: type, op } = trigger;
  // "changed" compares with nothing, so the value that is still in the form is left out.
  const comparison = op === "changed" ? { op } : { op, value: numberOrText(trigger.value) };
  switch (type) {
    case "schedule":
      // Sorting a copy leaves the form's list alone and makes the order of tapping irrelevant: [5,
      // 1] and [1, 5] are both written as [1, 5].
      return { type, time: trigger.time, days: trigger.days.toSorted((a, b) => a - b) };
    case "timer":
      return { type, fireAt: new Date(trigger.fireAt).toISOString() };
    case "device":
      return { type, deviceId: trigger.deviceId, key: trigger.key.trim(), ...comparison };
    case "sun":
      return { type, event: trigger.event, offsetMin: trigger.offsetMin, ...typedPlace(trigger) };
    case "weather":
      return { type, ...typedPlace(trigger), key: trigger.weatherKey, ...comparison };
    case "geofence":
      return { type, ...typedPlace(trigger), radiusM: trigger.radiusM, on: trigger.on };
    default:
      return { type };
  }
};
