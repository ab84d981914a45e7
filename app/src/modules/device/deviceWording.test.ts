import { expect, test } from "vitest";
import { mainReadings, presence, readingText } from "./deviceWording";

const [minute, hour, day] = [60_000, 3_600_000, 86_400_000];
const now = Date.UTC(2026, 2, 5);

test.each([
  [0, "Offline for 0 min"],
  [-5 * minute, "Offline for 0 min"],
  [hour - 1, "Offline for 59 min"],
  [hour, "Offline for 1 h"],
  [day - 1, "Offline for 23 h"],
  [3.9 * day, "Offline for 3 d"],
])("a device that was last heard %d ms ago", (silent, words) => {
  expect(presence({ online: false, lastActivity: now - silent }, now)).toBe(words);
});

test("a device that is online, or never was", () => {
  expect(presence({ online: true }, now)).toBe("Online");
  expect(presence({ online: false }, now)).toBe("Never connected");
});

test("a sensor shows its two most telling readings", () => {
  const reading = { ts: now, value: "21.46" };
  expect(
    mainReadings({ readings: { addon1_power: reading, humidity: reading, temperature: reading } }),
  ).toEqual(["temperature", "humidity"]);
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
