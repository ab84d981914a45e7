/*
 * Checks how raw readings become what a tile shows: text, unit, alarm level, colour, duration and
 * label. The tests that need a widget build one from a scrap of design JSON; the threshold, colour
 * and duration tests call their functions directly. Number formatting is pinned to the "en"
 * locale.
 */
import { expect, test } from "vitest";
import { widgetsOf } from "../design/AppDesign";
import { designOf, widgetOf } from "../testing";
import { appColor, rampColor } from "./colors";
import { dur, fmtMetric, thresholdOf } from "./formats";
import { appUnitOf } from "./units";
import { appLabelOf, appStateWord } from "./words";

// The scaled row runs 100 * 0.1 - 5 = 5, then times the option's 2 gives 10, shown with two
// decimals.
test.each([
  [{}, "", "—"],
  [{}, 1234.56, "1,234.6"],
  [{}, "21.96", "22"],
  [{}, -0.04, "0"],
  [{}, true, "true"],
  [{}, "constructor", "constructor"],
  [{ bind: { stateMap: { 2: { label: "Eco" } } } }, 2, "Eco"],
  [{ bind: { scale: 0.1, offset: -5 }, opts: { scale: 2, decimals: "2" } }, 100, "10.00"],
  [{ opts: { decimals: 1e6 } }, 1, "1.0000000000"],
])("with %j, %j reads %s", (json, value, text) =>
  expect(fmtMetric(widgetOf("value", json), value, "en")).toBe(text),
);

test.each([
  ["thermo", undefined, "68 °F"],
  ["thermo", "", "68 °F"],
  ["odometer", undefined, "12.4 mi"],
  ["value", "km/h", "12.4 mph"],
  ["gas", undefined, "20 ppm"],
  ["gas", "", "20 "],
  ["setpoint", "°C", "20 °C"],
])("in imperial units, 20 on a %s with the unit %j is %j", (type, unit, text) => {
  // The unit system belongs to the design, so the widget has to come out of a whole design here.
  const [widget = widgetOf("")] = widgetsOf(
    designOf([{ widgets: [{ type, opts: { unit } }] }], { units: "imperial" }),
  );
  expect(`${fmtMetric(widget, 20, "en")} ${appUnitOf(widget)}`).toBe(text);
});

// Limits are inclusive for warn and crit, but a reading equal to alarmLo is still ok.
test.each([
  [{ warn: "" }, 5, "none"],
  [{ warn: 5 }, "high", "unknown"],
  [{ warn: "5", crit: 7 }, 5, "warn"],
  [{ warn: 5, crit: 7 }, 7, "crit"],
  [{ warn: 20, crit: 10, invert: true }, 21, "ok"],
  [{ warn: 20, crit: 10, invert: true }, 10, "crit"],
  [{ alarmLo: 2, alarmHi: 8 }, 2, "ok"],
  [{ alarmLo: 2, warn: 5 }, 1, "crit"],
])("against %j, %j is %s", (opts, value, level) => expect(thresholdOf(value, opts)).toBe(level));

test("only six digits make a colour", () => {
  expect(appColor("22C55E")).toBe("#22c55e");
  expect(["#fff", "#22c55eff", "red", "-12345", 123_456].filter(appColor)).toEqual([]);
});

// The stops are out of order, and the one with "red" doesn't count: 5 lies halfway between black
// at 0 and #f00 at 10.
test.each([
  [-5, "#000000"],
  ["5", "#800000"],
  [99, "#ff0000"],
  ["warm", undefined],
])("on a ramp, %j is %s", (value, color) => {
  expect(
    rampColor(value, [
      { at: 10, color: "#f00" },
      { at: 5, color: "red" },
      { at: 0, color: "000000" },
    ]),
  ).toBe(color);
});

test("durations are short", () => {
  expect([59_400, 59_600, 12_000_000, 187_200_000].map(dur)).toEqual(["59s", "1m", "3h 20m", "2d 4h"]);
});

test("an empty label is a label, and a designer's own word stays", () => {
  const bind = { deviceName: "Pump" };
  const labels = [{ bind, style: { label: "" } }, { bind }, {}].map((json) =>
    appLabelOf(widgetOf("value", json)),
  );
  expect(labels).toEqual(["", "Pump", "Not linked to a device"]);
  // "toString" guards against a lookup that finds inherited object members.
  expect(["smoke", "Brewing", "toString"].map(appStateWord)).toEqual(["SMOKE!", "Brewing", "toString"]);
});
