/*
 * Checks the conversion between moments and a zone's clock times on given days, first with the
 * zone named, then with it as the phone's own.
 */
import { expect, test } from "vitest";
import { dateText, dayFirstText, isoDay } from "./format";
import { calendars, liveIn } from "./testing/calendars";
import { clockAt, foreignZone, momentAt } from "./zones";

const at = (text: string) => new Date(text).getTime();
const hour = 3_600_000;

test.each(calendars)("in %s every hour of %s is found again, from near and far", (zone, day, hours) => {
  const first = momentAt(at(`${day}T00:00Z`), zone);
  const clocks = Array.from({ length: hours }, (_, later) => clockAt(first + later * hour, zone));
  // From one midnight to the next, so `hours` is the real length of the day, which a clock change
  // makes shorter or longer.
  expect(momentAt(at(`${day}T24:00Z`), zone) - first).toBe(hours * hour);
  // In a day of 25 hours two moments show the same clock time, and `momentAt` returns the first
  // for both: 24 different results.
  expect(new Set(clocks.map((clock) => momentAt(clock, zone))).size).toBe(Math.min(hours, 24));
  liveIn(zone);
  expect(clocks.map((clock) => momentAt(clock))).toEqual(clocks.map((clock) => momentAt(clock, zone)));
  expect([first, isoDay(first)]).toEqual([at(`${day}T00:00`), day]);
});

test("a time that the clocks leave out or show twice is read as the engine reads the phone's", () => {
  liveIn("America/New_York");
  // In March 02:30 is skipped and becomes 03:30 summer time; in November 01:30 comes twice and the
  // first counts.
  for (const clock of ["2025-03-09T02:30", "2025-11-02T01:30"])
    expect(momentAt(at(`${clock}Z`), "America/New_York")).toBe(at(clock));
});

test("after a flight, times are those of the new zone", () => {
  const moment = at("2025-03-05T23:30Z");
  const words = () => [dateText(moment, "weekdayDay", "time"), dayFirstText(moment, "day")];
  liveIn("Europe/London");
  expect(words()).toEqual(["Wed, Mar 5 11:30 PM", "5 Mar"]);
  liveIn("Asia/Kolkata");
  expect(words()).toEqual(["Thu, Mar 6 5:00 AM", "6 Mar"]);
  // Calcutta and Kolkata are two names of one zone, so neither is foreign here.
  expect(["Asia/Calcutta", "Asia/Kolkata", "Europe/London", "Nowhere"].map(foreignZone)).toEqual([
    undefined,
    undefined,
    "Europe/London",
    undefined,
  ]);
});
