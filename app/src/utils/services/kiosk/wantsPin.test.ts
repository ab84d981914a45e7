import { expect, test } from "vitest";
import { wantsPin } from "./wantsPin";

const away = { type: "security", homeId: "1", mode: "away" };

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
