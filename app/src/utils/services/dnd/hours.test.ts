/*
 * Runs the do-not-disturb hours and the kiosk's night mode through the same table, so that both
 * keep one rule for a daily span. The start hour is inside and the end hour outside, a span may
 * cross midnight, and equal hours give an empty span.
 */
import { expect, test } from "vitest";
import { defaultKiosk, isNight } from "../kiosk/KioskConfig";
import { defaultDnd, isQuiet } from "./DndConfig";

const at = (hour: number) => new Date(2026, 0, 5, hour, 30);

test.each([
  { from: 22, to: 7, inside: [22, 23, 0, 6], outside: [7, 12, 21] },
  { from: 9, to: 17, inside: [9, 16], outside: [8, 17, 0] },
  { from: 8, to: 8, inside: [], outside: [0, 8, 20] },
])("hours from $from to $to", ({ from, to, inside, outside }) => {
  const dnd = { ...defaultDnd, enabled: true, scheduled: true, startHour: from, endHour: to };
  const night = { ...defaultKiosk, nightModeEnabled: true, nightStart: from, nightEnd: to };
  // `filter` keeps the order, so `inside` must come first and in the order of the table.
  const hours = [...inside, ...outside];
  expect(hours.filter((hour) => isQuiet(dnd, at(hour)))).toEqual(inside);
  expect(hours.filter((hour) => isNight(night, at(hour)))).toEqual(inside);
});

test("without a schedule it is quiet until somebody ends it", () => {
  expect(isQuiet({ ...defaultDnd, enabled: true }, at(12))).toBe(true);
  // A schedule alone does nothing while `enabled` is off.
  expect(isQuiet({ ...defaultDnd, scheduled: true }, at(23))).toBe(false);
});
