/*
 * Checks the wording and colours of vehicle readings at the values where they change. Raw texts go
 * in through ObdSnapshot.fromLatest, as the app would get them, so the parsing is tested along
 * with the wording.
 */
import { expect, test } from "vitest";
import { ObdSnapshot } from "../data/ObdSnapshot";
import { readingsOf, staleText } from "./obdWording";

// The pairs sit on either side of a limit. 11799 and 11800 both read "11.8", yet just the first
// stands out, because the colour goes by the raw millivolts.
test.each([
  ["obd_coolant", "105", "Coolant", 105, false],
  ["obd_coolant", "106", "Coolant", 106, true],
  ["obd_fuel", "14", "Fuel", 14, true],
  ["obd_fuel", "15", "Fuel", 15, false],
  ["obd_fuel", "-1", "Fuel", undefined, false],
  ["obd_volt", "11799", "Battery", "11.8", true],
  ["obd_volt", "11800", "Battery", "11.8", false],
  ["obd_runtime", "3725", "Running time", "1h 2m", false],
  ["obd_runtime", "125", "Running time", "2m 5s", false],
])("%s of %s", (key, text, label, value, standsOut) => {
  const reading = readingsOf(ObdSnapshot.fromLatest({ [key]: text }, 0)).find((one) => one.label === label)!;
  expect([reading.value, reading.color !== undefined]).toEqual([value, standsOut]);
});

// An engine that last reported 1611 rpm may still run, so its wording differs.
test.each([
  [{}, "Last reading 3 min ago; the engine is probably off."],
  [{ obd_rpm: "0", obd_speed: "0" }, "Last reading 3 min ago; the engine is probably off."],
  [{ obd_rpm: "1611" }, "Last seen 3 min ago"],
])("after a minute %j is called old", (values, text) => {
  const snapshot = ObdSnapshot.fromLatest(values, 0);
  // Exactly one minute is still fresh; 150 seconds is 2.5 minutes and rounds up to 3.
  expect(staleText(snapshot, 60_000)).toBeUndefined();
  expect(staleText(snapshot, 150_000)).toBe(text);
});
