/*
 * Checks the names of days around a clock change, and the grouping by calendar day.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import { byDay, dayText } from "./days";

test.each([
  ["2025-03-31T00:00", "Today"],
  // That day had 23 hours.
  ["2025-03-30T00:10", "Yesterday"],
  ["2025-03-29T23:50", "Saturday, March 29"],
])("just after midnight on March 31, %s is %s", (moment, text) => {
  // Set before the dates are parsed, as they name no zone. March 29, 23:50 is then only 23.5 hours
  // ago, yet two days back.
  vi.stubEnv("TZ", "Europe/Berlin");
  onTestFinished(() => void vi.unstubAllEnvs());
  expect(dayText(new Date(moment), new Date("2025-03-31T00:20"))).toBe(text);
});

test("a day comes once, also when its items don't follow each other", () => {
  const days = byDay(["05T09:00", "04T23:59", "05T00:00"], (time) => new Date(`2025-03-${time}`));
  expect(days.map(({ items }) => items)).toEqual([["05T09:00", "05T00:00"], ["04T23:59"]]);
});
