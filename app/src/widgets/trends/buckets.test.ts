/*
 * Checks that daily buckets stay whole calendar days around a day of unusual length, and that
 * lookup and sections agree with them.
 */
import { expect, test } from "vitest";
import { dayOf } from "@/utils/days";
import { isoDay } from "@/utils/format";
import { calendars, liveIn } from "@/utils/testing/calendars";
import { bucketAt, bucketLabels, evenStretches, rangeBounds } from "./buckets";

const hour = 3_600_000;

test.each(calendars)("in %s the days around %s are whole, each with its own readings", (zone, day, hours) => {
  liveIn(zone);
  const start = new Date(`${day}T00:00`).getTime();
  // Noon three days later: the range starts six days before that, so the tested day has index 3 of
  // seven.
  const bounds = rangeBounds("d7", dayOf(start, 3) + 12 * hour);
  expect(bounds.edges.map((edge) => edge === dayOf(edge))).not.toContain(false);
  expect(new Set(bounds.edges.map(isoDay)).size).toBe(8);
  expect(bucketLabels(bounds)[3]).toBe(`${Number(day.slice(8))}/${Number(day.slice(5, 7))}`);
  const lastOf = (later: number) => dayOf(start, later + 1) - 1;
  // Last milliseconds of days: 3 is later than `end` but still before the last edge, so it gives
  // 6.
  expect([-4, -3, -1, 0, 1, 3, 4].map((later) => bucketAt(bounds, lastOf(later)))).toEqual([
    -1, 0, 2, 3, 4, 6, -1,
  ]);

  const stretches = evenStretches(bounds);
  expect(stretches.map(({ interval }) => interval / hour)).toEqual(hours === 24 ? [24] : [24, hours, 24]);
  expect(stretches.map(({ startTs }) => startTs).slice(1)).toEqual(
    stretches.map(({ endTs }) => endTs).slice(0, -1),
  );
  expect([stretches[0]!.startTs, stretches.at(-1)!.endTs]).toEqual([bounds.edges[0], bounds.end]);
});
