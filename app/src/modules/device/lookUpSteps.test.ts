/*
 * Feeds stored steps through lookUpSteps into wallAsks and checks when a wall panel asks. The
 * steps yield outputs, directly or by way of scenes, and the names of those outputs decide whether
 * a lock is among them.
 */
import { expect, test } from "vitest";
import { clientOf } from "@/utils/services/account/testing";
import { wallAsks } from "@/utils/services/kiosk/wantsPin";
import { lookUpSteps } from "./lookUpSteps";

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
  // Channels count from 1. For "hall", whose base is 1, index 2 gives 2 - 1 + 1 = 2; for "relays",
  // whose base is 0, index 1 gives 1 - 0 + 1 = 2.
  const locks = ["hall do2", "relays do2"];
  // Actions may be stored as JSON text or as a plain array, so there is one of each. "gone" is
  // missing: its lookup fails, and the panel then asks.
  const scenes = [
    { id: "home", actions: JSON.stringify([output(2)]) },
    { id: "movie", actions: [output(1)] },
  ];
  // Names are unknown until they were loaded, so a lookup that skipped loading would miss the
  // locks.
  let isLoaded = false;
  const needs = {
    kiosk: { isSurelyNoWall: () => false },
    backend: { get: async () => ({ scenes }) },
    channelNames: {
      load: async () => void (isLoaded = true),
      nameOf: (thing: string) => (isLoaded && locks.includes(thing) ? "Gate lock" : undefined),
    },
    client: {
      ...clientOf(),
      getAttributeService: () => ({
        getAttributeKvEntries: async ({ id }: { id: string }) => [
          { key: "device_info", value: JSON.stringify({ io_map: { out_base: id === "relays" ? 0 : 1 } }) },
        ],
      }),
    },
  };
  const lookUp = (steps: unknown) => lookUpSteps(needs as never, steps);
  expect(await wallAsks({ ...needs, lookUp } as never, { to: [], stops: false, does })).toBe(expected);
});
