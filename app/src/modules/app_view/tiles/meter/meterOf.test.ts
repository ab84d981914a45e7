/*
 * Checks the level and colour that `meterOf` derives from a type, its options and a reading.
 */
import { expect, test } from "vitest";
import { widgetOf } from "../../testing";
import { meterOf } from "./meterOf";

const [green, amber, red, blue] = ["#16a34a", "#f59e0b", "#ef4444", "#4a6cff"];

// "15" between 10 and 30 is 5 of 20, thus 0.25. Equal ends divide by 1 instead of 0, so 9 over 5
// is clamped to 1. At -60 a signal gives 50 / 17.5, about 2.9, so three bars of four.
test.each([
  ["speedo", {}, 60, 0.5, blue],
  ["progress", { min: "10", max: 30 }, "15", 0.25, blue],
  ["progress", { min: -20, max: 20 }, undefined, 0, blue],
  ["ramp", { min: 5, max: 5 }, 9, 1, blue],
  ["bargauge", { warn: 70 }, 75, 0.75, "#ffb020"],
  ["battery", { max: 10 }, 55, 0.55, green],
  ["battery", {}, 50, 0.5, amber],
  ["battery", {}, 20, 0.2, red],
  ["signal", {}, 5, 1, green],
  ["signal", {}, -60, 0.75, green],
  ["signal", {}, -100, 0.25, amber],
  ["signal", {}, -130, 0, red],
])("a %s with %o at %o is filled to %d", (type, opts, value, level, color) => {
  expect(meterOf(widgetOf(type, { opts }), value)).toMatchObject({ level, color });
});
