/*
 * Checks how raw downtime JSON is read and then worded, including malformed entries, reasons that
 * no longer exist and dates at the edge of a week.
 */
import { expect, test } from "vitest";
import { Downtime, StopRow } from "./Downtime";
import { barName, reasonName, shiftDayText, stopTimes } from "./downtimeWording";
import { vitalFew } from "./pareto";

// Bars count in the given order, unsorted. 800 of 1000 is enough for one bar, while 600 is not and
// needs the next 300. Without any lost time every bar counts.
test.each([
  [[600, 300, 100], 2],
  [[800, 200], 1],
  [[100, 200, 700], 3],
  [[0, 0], 2],
  [[], 0],
])("of bars of %j the vital few are %i", (lengths, few) => {
  expect(vitalFew(Downtime.fromJson({ pareto: lengths.map((ms) => ({ ms })) }).pareto)).toBe(few);
});

test("a bar is named by its state, the app's word, the company's label, or as other", () => {
  const { pareto } = Downtime.fromJson({
    pareto: [
      { state: "fault", label: "x" },
      { state: "odd", reasonKey: "power", label: "Mains failure", group: "breakdown" },
      { reasonKey: "constructor", label: "Jam" },
      {},
    ],
  });
  // "odd" is no known state, so the key decides. "constructor" exists on every plain object, so a
  // careless lookup would find it instead of falling back to the label.
  expect(pareto.map(barName)).toEqual(["Fault, no reason given", "Power cut", "Jam", "Other"]);
  expect(pareto.map(({ isFault }) => isFault)).toEqual([true, true, false, false]);
});

test("a stop takes the key of its reason, and keeps a reason that the company has dropped", () => {
  const { stops, reasons } = Downtime.fromJson({
    reasons: [
      { id: "r", key: "power", label: "Mains failure" },
      { id: 4, label: "Dropped for its id" },
    ],
    stops: [
      "no stop",
      { reasonId: "r", reason: "Mains failure", end: "" },
      { reasonId: "old", reason: "Flood" },
    ],
  });
  expect(stops.map(({ reasonKey, reason }) => reasonName(reasonKey, reason))).toEqual(["Power cut", "Flood"]);
  expect(stops[0]).toMatchObject({ state: "idle", end: undefined });
  // Only the second stop gets "old" added, because the list lacks it.
  expect(stops.map((stop) => StopRow.choices(stop, reasons).map(({ id }) => id))).toEqual([
    ["r"],
    ["r", "old"],
  ]);
});

test.each([
  ["2024-03-07", "Thu, Mar 7"],
  ["2024-3-7", "2024-3-7"],
  ["2024-03-07T00:00", "2024-03-07T00:00"],
])("the day %s of a shift reads %s", (day, text) => {
  expect(shiftDayText(day)).toBe(text);
});

// Now is Thursday, Mar 7, 15:00. Feb 29, 15:30 is less than seven full days ago but also a
// Thursday, so it needs its date.
test.each([
  [new Date(2024, 2, 1, 15, 30), /^Fri \d.* · For 4 min$/],
  [new Date(2024, 1, 29, 15, 30), /^Thu, Feb 29 \d.* · For 4 min$/],
])("a week on, a stop that began on %s reads %s", (start, text) => {
  const { stops } = Downtime.fromJson({ stops: [{ start: Number(start), end: 1, ms: 240_000 }] });
  expect(stopTimes(stops[0]!, Number(new Date(2024, 2, 7, 15, 0)))).toMatch(text);
});
