/*
 * Pins which two readings speak for a device, and how raw strings turn into rounded text with a
 * unit.
 */
import { expect, test } from "vitest";
import { mainReadings, readingText } from "./deviceWording";

test("a sensor shows its two most telling readings", () => {
  const reading = { ts: 1, value: "21.46" };
  expect(
    mainReadings({ readings: { addon1_power: reading, humidity: reading, temperature: reading } }),
  ).toEqual(["temperature", "humidity"]);
  // 7904 switches to kW while 340.2 stays in whole watts; "none" and "" give undefined.
  expect(
    [
      ["temperature", "21.46"],
      ["humidity", "46.5"],
      ["power", "340.2"],
      ["addon1_power", "7904"],
      ["temperature", "none"],
      ["temperature", ""],
    ].map(([key = "", value]) => readingText(key, value)?.text),
  ).toEqual(["21.5 °C", "47 %", "340 W", "7.90 kW", undefined, undefined]);
});
