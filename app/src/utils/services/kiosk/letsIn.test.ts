/*
 * Runs letsIn over commands, nested steps and device names, with one known scene that lets
 * somebody in and one that doesn't.
 */
import { expect, test } from "vitest";
import { letsIn } from "./letsIn";

const scenes = [
  { id: "home", letsIn: true },
  { id: "movie", letsIn: false },
];
const away = { type: "security", homeId: "1", mode: "away" };

// An unknown scene counts as letting in. Names are compared word by word, so "Locker" and "Block"
// don't match.
test.each([
  [[away, { ...away, mode: "off" }], true],
  [[away, { type: "device", method: "setOutput", params: { index: 1, value: 0 } }], false],
  [{ steps: [{ then: [{ type: "scene", sceneId: "home" }] }] }, true],
  [{ type: "scene", sceneId: "movie" }, false],
  [{ type: "scene", sceneId: "deleted since" }, true],
  [{ method: "zigbee", params: { id: 7, cluster: 257, cmd: 1 } }, true],
  [{ id: 7, cluster: 257, cmd: 0 }, false],
  [{ id: 7, cluster: 6, cmd: 1 }, false],
  [{ name: "Front door lock" }, true],
  [{ name: "Unlock the gate" }, true],
  [{ name: "Block 3, clock" }, false],
  [{ name: "Locker room" }, false],
])("%j lets somebody in: %s", (what, expected) => {
  expect(letsIn(what, scenes)).toBe(expected);
});
