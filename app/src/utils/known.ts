import { serverNow } from "./serverTime";

/**
 * What is known of something that reports by itself. Only a live report has a `value`: code that shows an old one has
 * to say so, and if nothing is known there is nothing to show. Neither may ever appear as green, 0 or "clear".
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
  readonly now?: number | undefined;
}

const hour = 3_600_000;

/** Sensors that run on a battery report a few times an hour. */
export const sensorsReportWithin = hour;

/** A time that is hours ahead counts as 0: any other report is newer. */
export const soundTime = (at: number): number => (at - serverNow() > hour ? 0 : at);

/** Below 0 if the first was reported before the other. Reports of a clock that is always ahead keep their order. */
export const byTime = (one: { readonly ts: number }, other: { readonly ts: number }): number =>
  soundTime(one.ts) - soundTime(other.ts) || one.ts - other.ts;

/**
 * The end of the period for requests of past reports, with the last one at `newest`. A device may send its local time
 * as UTC, so that all of its reports are hours ahead.
 */
export const reportedUntil = (newest = 0, now = serverNow()): number =>
  newest - now < 24 * hour ? Math.max(now, newest) : now;

/**
 * Whether a report replaces the last one, in the order of arrival: one that was dated ahead is neither dropped nor kept
 * for good.
 */
export const follows = (next: { readonly ts: number }, last: { readonly ts: number }): boolean =>
  next.ts > last.ts || byTime(next, last) > 0;

/** The only place that decides whether a report still holds. */
export const knownOf = <T>(
  reported: { readonly value: T | undefined; readonly ts: number } | undefined,
  { isAway = false, within = Infinity, now = serverNow() }: Source = {},
): Known<T> => {
  if (reported?.value === undefined) return { is: "unknown" };
  const { value, ts: at } = reported;
  // With a clock that is hours ahead, its age is unknown. A few minutes are usual.
  const isOld = isAway || now - at > within || at - now > Math.max(within, hour);
  return isOld ? { is: "old", last: value, at } : { is: "live", value, at };
};

/** Whether a report from that time still holds. */
export const isRecent = (at: number | undefined, within = sensorsReportWithin, now?: number): boolean =>
  knownOf({ value: at, ts: at ?? 0 }, { within, now }).is === "live";

/** The same for something with the time of its last report, which reports as often as sensors do. */
export const isLive = ({ at }: { readonly at: number }): boolean => isRecent(at);

/** The last report, whether or not it still holds: for texts that show its age, and for the position of a switch. */
export const saidLast = <T>(known: Known<T>): T | undefined =>
  known.is === "old" ? known.last : liveOf(known);

/** Undefined unless the report is live: for colours, counts and sums. */
export const liveOf = <T>(known: Known<T>): T | undefined => (known.is === "live" ? known.value : undefined);

/** The same with the value parsed by `read`. A value without a meaning is unknown. */
export const knownAs = <T, Meaning>(
  known: Known<T>,
  read: (said: T) => Meaning | undefined,
): Known<Meaning> => {
  const said = saidLast(known);
  const meaning = said === undefined ? undefined : read(said);
  if (known.is === "unknown" || meaning === undefined) return { is: "unknown" };
  return known.is === "old" ? { ...known, last: meaning } : { ...known, value: meaning };
};
