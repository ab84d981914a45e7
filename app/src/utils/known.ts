import { serverNow } from "./serverTime";

/**
 * What is known of something that reports by itself. Only what is live has a `value`: whoever draws an old one has to say
 * so, and where nothing is known there is nothing to draw. Neither is ever green, 0 or "clear".
 */
export type Known<T> =
  | { readonly is: "live"; readonly value: T; readonly at: number }
  | { readonly is: "old"; readonly last: T; readonly at: number }
  | { readonly is: "unknown" };

interface Source {
  /** It is offline, and may have changed since. */
  readonly isAway?: boolean | undefined;
  /** It reports at least once in so many milliseconds. */
  readonly within?: number | undefined;
}

/** Sensors that run on a battery report a few times an hour. */
export const sensorsReportWithin = 3_600_000;

/** @public The one place that decides whether a report still holds. */
export const knownOf = <T>(
  reported: { readonly value: T | undefined; readonly ts: number } | undefined,
  { isAway = false, within = Infinity }: Source = {},
): Known<T> => {
  if (reported?.value === undefined) return { is: "unknown" };
  const { value, ts: at } = reported;
  return isAway || serverNow() - at > within ? { is: "old", last: value, at } : { is: "live", value, at };
};
