/*
 * Turns a series of reported states into labelled, coloured periods. `toBands` merges repeats into
 * bands; `bandLabel` and `bandColor` then name and paint a state by the tile's binding. Both look
 * first at the binding's `stateMap`, then at the empty state, then at on and off. Only the colour
 * goes on to read the text as a log line, and at last falls back to a hash of it.
 */
import { S } from "@/generated/S";
import type { AppBinding } from "../design/AppBinding";
import { isOnValue, valueTypeOf } from "../values/codec";
import { appColor, inkFor } from "../values/colors";
import type { AppPoint } from "./series";

/** A period in which a state lasted. */
export interface StateBand {
  /**
   * In milliseconds since the epoch, like the times of `AppPoint`. A band ends where the next one
   * begins.
   */
  readonly from: number;
  readonly to: number;
  readonly state: string;
  /** There were more readings before it than are shown. */
  readonly isCut?: boolean;
}

/** The pairs come oldest first; the last state holds until `end`. */
export const toBands = (pairs: readonly AppPoint<string>[], end: number): StateBand[] =>
  pairs
    .filter(([, state], place) => state !== pairs[place - 1]?.[1])
    .map(([from, state], place, changes) => ({
      from,
      to: changes[place + 1]?.[0] ?? Math.max(from, end),
      state,
    }));

export type LogLevel = "error" | "warn" | "info" | "debug";

/**
 * The order is the priority, because the first match wins: a line with both "info" and "failed" is
 * an error.
 */
const levelWords: readonly (readonly [LogLevel, RegExp])[] = [
  ["error", /\b(error|err|fail(ed|ure)?|fatal|panic|crit(ical)?|exception)\b/i],
  ["warn", /\b(warn(ing)?|caution)\b/i],
  ["info", /\b(info|notice|ready|connected|success)\b/i],
  ["debug", /\b(debug|trace|verbose)\b/i],
];

export const logLevel = (line: string): LogLevel | undefined => {
  const start = line.slice(0, 200);
  return levelWords.find(([, words]) => words.test(start))?.[0];
};

export const logLevelColors: Readonly<Record<LogLevel, string>> = {
  error: "#ef4444",
  warn: "#f59e0b",
  info: "#22c55e",
  debug: "#818cf8",
};

export const bandLabel = (binding: AppBinding, state: string): string => {
  const own = binding.stateMap.get(state)?.label;
  if (own) return own;
  if (state === "") return S.avBandEmpty;
  if (valueTypeOf(binding) !== "bool") return state;
  return isOnValue(binding, state) ? S.lnOn : S.lnOff;
};

const [active, resting] = ["#22c58b", "#8a93a6"];

const hashOf = (text: string) => {
  let hash = 0;
  // `>>> 0` keeps the hash within 32 bits, so the next product is still exact. "ab" gives 97 * 31
  // + 98 = 3105.
  for (let place = 0; place < text.length; place++) hash = (hash * 31 + text.charCodeAt(place)) >>> 0;
  return hash;
};

export const bandColor = (binding: AppBinding, state: string): string => {
  const own = appColor(binding.stateMap.get(state)?.color);
  if (own) return own;
  if (state === "") return resting;
  if (valueTypeOf(binding) === "bool") return isOnValue(binding, state) ? active : resting;
  const level = logLevel(state);
  return level ? logLevelColors[level] : inkFor(hashOf(state));
};
