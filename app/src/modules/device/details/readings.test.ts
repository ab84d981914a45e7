/*
 * Checks how raw device values become readings, words and a course: naming and order, values that
 * aren't numbers, the end of the charted day and the breaks in a line.
 */
import { expect, test } from "vitest";
import { quantityOf } from "../quantities";
import { fetchCourse, figureOf, readingsOf, withGaps, wordsOf } from "./readings";

test("readings are named, worded and put in order; a key that isn't known stands for itself", () => {
  // Sent out of order on purpose. Two addon prefixes make the meters carry numbers, do2 has to
  // come before do10 although plain text order says otherwise, and "eco" has no figure.
  const sent = {
    mode: "eco",
    door: "true",
    do10: "0",
    do2: "1",
    addon2_power: "1500",
    addon1_power: "20",
    co2: "612",
  };
  const latest = Object.fromEntries(Object.entries(sent).map(([key, value]) => [key, { ts: 1, value }]));
  expect(
    readingsOf(latest).map(({ name, text, fetched, hasCourse }) =>
      hasCourse ? `${name}: ${text(figureOf(fetched.value)!)}` : name,
    ),
  ).toEqual([
    "Power · Meter 1: 20 W",
    "Power · Meter 2: 1.50 kW",
    "CO₂: 612 ppm",
    "Output 2: On",
    "Output 10: Off",
    "door: On",
    "mode",
  ]);
});

test.each([
  ["21.46", "21.5 °C"],
  ["ERR", "ERR"],
  ["nan", undefined],
  [" ", undefined],
])("a temperature of %j reads %s", (said, words) => {
  expect(wordsOf(quantityOf("temperature"), said)).toBe(words);
});

test("the last day is that until now, also after a reading that was dated a year ahead", async () => {
  // The stub returns no points, as only the time range matters here.
  const client = { getAttributeService: () => ({ getTimeseries: async () => [] }) } as never;
  const [reading] = readingsOf({ temperature: { ts: Date.now() + 365 * 86_400_000, value: "20" } });
  const { to } = await fetchCourse(client, "device", reading!);
  expect(to).toBeLessThanOrEqual(Date.now());
});

test.each([
  ["falls silent", [0, 5, 10, 15, 120, 125], 1],
  ["reports once an hour", [0, 60, 120, 180], 0],
])("the line of a device that %s", (_, minutes, gaps) => {
  // Reversed, because withGaps has to sort by itself. In the first case the usual pause is 5
  // minutes, so 105 exceeds three times that and adds one null. In the second it is 60, and no
  // pause exceeds 180.
  const points = withGaps(minutes.toReversed().map((minute) => [minute * 60_000, 1]));
  expect(points.filter(([, value]) => value === null)).toHaveLength(gaps);
});
