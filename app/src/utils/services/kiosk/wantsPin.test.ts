import { expect, test } from "vitest";
import { wallAsks, wantsPin } from "./wantsPin";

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

const output = (index: number, deviceId = "hall") => ({
  type: "device",
  deviceId,
  method: "setOutput",
  params: { index, value: 1 },
});
const run = (sceneId: string) => ({ steps: [{ then: [{ type: "scene", sceneId }] }] });

test.each([
  ["a lock's output", [output(2)], true],
  ["another", [output(1)], false],
  ["one of a device that counts from 0", [output(1, "relays")], true],
  ["a level with the lock's number", [{ ...output(2), method: "setDac" }], false],
  ["a scene that unlocks", run("home"), true],
  ["a scene that doesn't", run("movie"), false],
  ["a scene that was deleted since", run("gone"), true],
])("at a wall, stored steps are known by what they do: %s", async (_, does, expected) => {
  const locks = ["hall do2", "relays do2"];
  const scenes = [
    { id: "home", actions: JSON.stringify([output(2)]) },
    { id: "movie", actions: [output(1)] },
  ];
  let isLoaded = false;
  const needs = {
    kiosk: { isSurelyNoWall: () => false },
    backend: { get: async () => ({ scenes }) },
    channelNames: {
      load: async () => void (isLoaded = true),
      nameOf: (thing: string) => (isLoaded && locks.includes(thing) ? "Gate lock" : undefined),
    },
    firstOutput: async (id: string) => (id === "relays" ? 0 : 1),
  };
  expect(await wallAsks(needs as never, { to: [], stops: false, does })).toBe(expected);
});
