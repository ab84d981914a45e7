/*
 * Runs tables of examples through the two rules behind the PIN question of a wall: one judges
 * commands and stored steps, the other changes sent to the server.
 */
import { expect, test } from "vitest";
import { isDailyWork, wantsPin } from "./wantsPin";

const away = { type: "security", homeId: "1", mode: "away" };

// 257 is 0x0101, the cluster in `doorLock`. Names are compared word by word, so "clock" and
// "Locker" are no locks.
test.each([
  [[away, { ...away, mode: "off" }], true],
  [[away, { type: "device", method: "setOutput", params: { index: 1, value: 0 } }], false],
  [{ method: "zigbee", params: { id: 7, cluster: 257, cmd: 1 } }, true],
  [{ id: 7, cluster: 257, cmd: 0 }, false],
  [{ id: 7, cluster: 6, cmd: 1 }, false],
  [{ name: "Front door lock" }, true],
  [{ name: "Unlock the gate" }, true],
  [{ name: "Block 3, clock" }, false],
  [{ name: "Locker room" }, false],
])("%j wants the PIN: %s", (what, expected) => {
  expect(wantsPin(what)).toBe(expected);
});

// The names in a body are joined with "&", so a second setting beside kestrinFavourites no longer
// fits the pattern.
test.each([
  ["POST", "/api/alarms/7/shelve", { minutes: 15 }, true],
  ["POST", "/api/alarms/policies", {}, false],
  ["DELETE", "/api/notification/7", undefined, true],
  ["DELETE", "/api/device/7", undefined, false],
  ["PUT", "/api/user/settings", { kestrinFavourites: [] }, true],
  ["PUT", "/api/user/settings", { kestrinFavourites: [], kestrinEnvThresholds: {} }, false],
])("%s %s %j is daily work: %s", (method, path, body, expected) => {
  expect(isDailyWork({ method, path, body })).toBe(expected);
});
