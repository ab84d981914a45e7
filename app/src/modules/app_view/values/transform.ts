import { isObject } from "@kestrin/client";
import { readJson } from "@/utils/readJson";
import { round } from "@/utils/round";
import type { AppBinding } from "../design/AppBinding";
import { numberOrNull } from "./numbers";

/** Any value in words; an object or a list as JSON. */
export const valueText = (value: unknown, indent?: number): string => {
  if (value == null) return "";
  if (typeof value === "string") return value;
  try {
    return JSON.stringify(value, undefined, indent);
  } catch {
    // Nested too deeply for `JSON.stringify`.
    return "";
  }
};

export const onWords: readonly string[] = ["1", "true", "on", "open", "yes", "active"];

/** "climate.rooms[2].t" in an object, or in the JSON text of one. */
const along = (value: unknown, path: unknown) =>
  valueText(path)
    .split(/[.[\]]+/)
    .filter(Boolean)
    .reduce<unknown>(
      (at, name) =>
        typeof at === "object" && at && Object.hasOwn(at, name) ? Reflect.get(at, name) : undefined,
      readJson(value) ?? value,
    );

const roundStep = (value: unknown, decimals: unknown) => {
  const number = numberOrNull(value);
  const places = Math.min(10, Math.max(0, Math.trunc(numberOrNull(decimals) ?? 0)));
  return number === undefined ? value : round(number, places);
};

const not = (value: unknown) => {
  const number = numberOrNull(value);
  return number === undefined ? !onWords.includes(valueText(value).trim().toLowerCase()) : number === 0;
};

const steps = new Map<unknown, (value: unknown, arg: unknown) => unknown>([
  ["path", along],
  ["number", numberOrNull],
  ["round", roundStep],
  ["not", not],
  ["lower", (value) => valueText(value).toLowerCase()],
  ["upper", (value) => valueText(value).toUpperCase()],
]);

/** A reading after the steps of its binding. Unknown steps are skipped, and a missing reading stays missing. */
export const transformed = ({ transform }: AppBinding, value: unknown): unknown =>
  transform.reduce((now, step) => {
    if (now == null || !isObject(step)) return now;
    const apply = steps.get(step["op"]);
    return apply ? apply(now, step["arg"]) : now;
  }, value);

export const scaled = ({ scale = 1, offset = 0 }: AppBinding, number: number): number =>
  number * scale + offset;
