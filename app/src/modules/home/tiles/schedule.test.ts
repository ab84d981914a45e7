/*
 * Checks the arithmetic of schedules on dates where it easily goes wrong: at the edges of a
 * Sunday, in other time zones and when the clocks change. All tests run in Berlin time, so a text
 * without a zone means local time there. The moment is passed in as an argument, so no clock has
 * to be faked.
 */
import { afterAll, beforeAll, expect, test, vi } from "vitest";
import { rangeBounds } from "@/widgets/trends/buckets";
import { daysOfMonth, runsBetween, upcoming, whenLabel } from "./schedule";

// There the clocks go back on 26 October 2025.
beforeAll(() => void vi.stubEnv("TZ", "Europe/Berlin"));
afterAll(() => void vi.unstubAllEnvs());

const at = (text: string) => new Date(text).getTime();
const schedule = (trigger: object, tz?: string) => ({
  kind: "schedule",
  enabled: true,
  trigger: { ...trigger },
  tz,
});
const timer = (fireAt: string) => ({ kind: "timer", enabled: true, trigger: { fireAt }, tz: undefined });

// The times stay text here and become moments inside the test, because the table is built before
// beforeAll sets the time zone. Sunday counts as 0 or 7. An hour of 25 runs over into the next
// day, so Saturday's run falls on Sunday at 01:00. Monday 03:00 in Kolkata is Sunday 21:30 UTC,
// which is 22:30 in Berlin.
test.each([
  [schedule({ time: "7:5" }), "2025-03-02T07:05"],
  [schedule({ days: [0.0] }), "2025-03-02T00:00"],
  [schedule({ days: [7] }), "2025-03-02T00:00"],
  [schedule({ time: "25:00", days: "odd" }), "2025-03-02T01:00"],
  [schedule({ time: "03:00", days: [1] }, "Asia/Kolkata"), "2025-03-02T22:30"],
  [schedule({ time: "03:00", days: [0] }, "Asia/Kolkata"), undefined],
  [schedule({ time: "18:30", days: [6] }, "America/New_York"), "2025-03-02T00:30"],
  [schedule({ time: "07:00", days: [1, 2, 3, 4, 5] }), undefined],
  [{ ...schedule({ time: "07:00" }), enabled: false }, undefined],
  [{ ...schedule({ time: "07:00" }), kind: "sun" }, undefined],
  [timer("2025-03-01T23:30:00Z"), "2025-03-02T00:30"],
  [timer("2025-03-01T23:30:00"), undefined],
  [timer("soon"), undefined],
])("on a Sunday, %j runs at %s", (automation, time) => {
  expect(runsBetween(automation, at("2025-03-02T00:00"), at("2025-03-03T00:00"))).toEqual(
    time ? [at(time)] : [],
  );
});

// Adding 24 hours to each run would give 06:00 from 26 October on, since that day lasts 25 hours.
test("a daily run is listed once a day, also over a change of the clocks", () => {
  const runs = upcoming([schedule({ time: "07:00" })], at("2025-10-24T09:00"));
  expect(runs.map((run) => run.at)).toEqual(
    [25, 26, 27, 28, 29, 30, 31].map((day) => at(`2025-10-${day}T07:00`)),
  );
});

test("a run in nearly a week doesn't pass for one of today", () => {
  // This is a Sunday, and so is 9 March, which is why that label needs its date as well.
  const now = at("2025-03-02T09:00");
  expect(
    ["02T18:00", "03T07:00", "08T07:00", "09T07:00"].map((time) => whenLabel(at(`2025-03-${time}`), now)),
  ).toEqual(["Today 18:00", "Tomorrow 07:00", "Sat 07:00", "Sun, Mar 9 07:00"]);
});

test("a daily run abroad keeps its hour there while the clocks change here", () => {
  // 06:30 in Kolkata is 01:00 UTC: 03:00 in Berlin before the change and 02:00 after it.
  const runs = upcoming([schedule({ time: "06:30" }, "Asia/Kolkata")], at("2025-10-24T09:00"));
  expect(runs.map((run) => new Date(run.at).getHours())).toEqual([3, 2, 2, 2, 2, 2, 2]);
});

test("the calendar counts automations on each day of the month", () => {
  // The Sundays are the 5th, 12th, 19th and 26th; the 26th counts 2 because the timer falls on it
  // too.
  const days = daysOfMonth([schedule({ days: [0] }), timer("2025-10-26T09:00")], at("2025-10-01T00:00"));
  expect(days.map(({ runs }) => runs).join("")).toBe("0000100000010000001000000200000");
});

test("the week of energy is seven calendar days, however long each is", () => {
  const { edges, end } = rangeBounds("d7", at("2025-10-28T06:00"));
  // The last day is cut off at the present, 06:00, and so has 6 hours.
  const hours = edges.slice(1).map((edge, day) => (Math.min(edge, end) - edges[day]!) / 3_600_000);
  expect(hours).toEqual([24, 24, 24, 24, 25, 24, 6]);
});
