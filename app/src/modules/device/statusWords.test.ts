/*
 * Pins down the words for presence, running time and reasons for attention, measured from a fixed
 * moment so that the results don't depend on the clock.
 */
import { expect, test } from "vitest";
import { DeviceRow } from "./DeviceApi";
import { localAttention, presence, uptimeText } from "./statusWords";

const [minute, hour, day] = [60_000, 3_600_000, 86_400_000];
const now = Date.UTC(2026, 2, 5);

// The cases sit on both sides of each change of unit. A negative silence, from a clock that is
// behind, counts as 0 minutes.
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

test.each([
  [3599, "59 min"],
  [3600, "1 h 0 min"],
  [86_399, "23 h 59 min"],
  [97_200, "1 d 3 h"],
])("a device that has run for %d seconds", (seconds, words) => {
  expect(uptimeText(seconds)).toBe(words);
});

// The tag only decides whether the backend's lines are taken as they are. Exactly one hour of
// silence is not yet a reason, and a weak signal counts only while online. In the last case one
// local line stands against two sent ones, so the sent ones win.
test.each([
  ["en", { attention: ["As sent"], faults: ["rtc"] }, ["As sent"]],
  ["ta", { lastActivity: now - hour, rssi: -90 }, []],
  ["ta", { alarms: { worst: "MAJOR" } }, ["Never connected", "Major alarm"]],
  [
    "ta",
    { online: true, rssi: -86, faults: ["rtc", "sd"], ota: { state: "FAILED" } },
    ["Fault: rtc, sd", "Firmware update failed", "Very weak signal"],
  ],
  ["ta", { lastActivity: now - day, attention: ["One", "Two"] }, ["One", "Two"]],
])("attention in %s for %j", (language, sent, lines) => {
  expect(localAttention(DeviceRow.fromJson({ id: "d", ...sent })!, now, language)).toEqual(lines);
});
