import { expect, test } from "vitest";
import { ZbCommand } from "@/modules/zigbee/ZbCommand";
import { letsIn } from "./letsIn";

const scenes = [
  { id: "home", letsIn: true },
  { id: "movie", letsIn: false },
];
const away = { type: "security", homeId: "1", mode: "away" };

test.each([
  [[away, { ...away, mode: "off" }], true],
  [[away, { type: "device", method: "setOutput", params: { index: 1, value: 0 } }], false],
  [{ steps: [{ then: [{ type: "scene", sceneId: "home" }] }] }, true],
  [{ type: "scene", sceneId: "movie" }, false],
  [{ type: "scene", sceneId: "deleted since" }, true],
  [{ method: "zigbee", params: ZbCommand.lock(7, false).params }, true],
  [ZbCommand.lock(7, true).params, false],
  [ZbCommand.onOff(7, 1, true).params, false],
  [{ name: "Front door lock" }, true],
  [{ name: "Unlock the gate" }, true],
  [{ name: "Block 3, clock" }, false],
  [{ name: "Locker room" }, false],
])("%j lets somebody in: %s", (what, expected) => {
  expect(letsIn(what, scenes)).toBe(expected);
});
