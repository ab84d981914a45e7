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
  readonly now?: number | undefined;
}

const hour = 3_600_000;

/** Sensors that run on a battery report a few times an hour. */
export const sensorsReportWithin = hour;

/** What is dated hours ahead has no time that counts: any other report is newer. */
export const soundTime = (at: number): number => (at - serverNow() > hour ? 0 : at);

/** Below 0 for what was reported before the other. Those of a clock that is always ahead keep their order. */
export const byTime = (one: { readonly ts: number }, other: { readonly ts: number }): number =>
  soundTime(one.ts) - soundTime(other.ts) || one.ts - other.ts;

/**
 * Until when to ask for the past of what was reported at `newest` last. A device may give its local time for that of
 * Greenwich, and so be hours ahead with all that it reports.
 */
export const reportedUntil = (newest = 0, now = serverNow()): number =>
  newest - now < 24 * hour ? Math.max(now, newest) : now;

/** For reports in the order in which they come: one that was dated ahead is neither left out nor the last. */
export const follows = (next: { readonly ts: number }, last: { readonly ts: number }): boolean =>
  next.ts > last.ts || byTime(next, last) > 0;

/** The one place that decides whether a report still holds. */
export const knownOf = <T>(
  reported: { readonly value: T | undefined; readonly ts: number } | undefined,
  { isAway = false, within = Infinity, now = serverNow() }: Source = {},
): Known<T> => {
  if (reported?.value === undefined) return { is: "unknown" };
  const { value, ts: at } = reported;
  // By a clock that is hours ahead nobody can tell how old it is. A few minutes are usual.
  const isOld = isAway || now - at > within || at - now > Math.max(within, hour);
  return isOld ? { is: "old", last: value, at } : { is: "live", value, at };
};

/** Whether what was reported at that time still holds. */
export const isRecent = (at: number | undefined, within = sensorsReportWithin, now?: number): boolean =>
  knownOf({ value: at, ts: at ?? 0 }, { within, now }).is === "live";

/** The same of something that tells when it last reported, as often as sensors do. */
export const isLive = ({ at }: { readonly at: number }): boolean => isRecent(at);

/** What it said last, whether or not that still holds: for words that tell its age, and where a switch stands. */
export const saidLast = <T>(known: Known<T>): T | undefined =>
  known.is === "old" ? known.last : liveOf(known);

/** Undefined unless it is so right now: for colours, counts and sums. */
export const liveOf = <T>(known: Known<T>): T | undefined => (known.is === "live" ? known.value : undefined);

/** The same as `read` understands it. What means nothing is unknown. */
export const knownAs = <T, Meaning>(
  known: Known<T>,
  read: (said: T) => Meaning | undefined,
): Known<Meaning> => {
  const said = saidLast(known);
  const meaning = said === undefined ? undefined : read(said);
  if (known.is === "unknown" || meaning === undefined) return { is: "unknown" };
  return known.is === "old" ? { ...known, last: meaning } : { ...known, value: meaning };
};
