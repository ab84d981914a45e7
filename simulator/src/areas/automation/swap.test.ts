/*
 * Tests the device swap through its HTTP route against the simulator's world. Both tests work on
 * one JSON text of all automations and scenes, which shows a change or a leftover id at any depth.
 * The first expects the text to stay the same, the second expects the old id to be gone from it
 * but still present in the change log.
 */
import { beforeEach, expect, it } from "vitest";
import { simulatorForTests } from "../../testing";
import { accountOf } from "../people/people";

const at = simulatorForTests();
const idOf = (name: string) => at.simulator.world.devices.named(name)!.record.id;

// The dock's board, which counts from 0, comes over from the other site.
beforeEach(() => {
  const { devices, people } = at.simulator.world;
  devices.named("KC8-1002")!.record.customerId = people.company.customerId;
});

const swap = async (apply: boolean, who?: "viewer") => {
  const { token } = (await at.signIn(who)).body;
  const body = { from: idOf("KC8-1001"), to: idOf("KC8-1002"), apply };
  return at.post("/brand/api/automations/swap-device", body, token);
};

const everything = () => {
  const { automations, scenes } = at.simulator.world;
  // The values are spread into arrays because an iterator by itself would become `{}` in JSON and
  // hide every difference.
  return JSON.stringify([[...automations.all.values()], [...scenes.all().values()]]);
};

it("changes nothing in a dry run, nor for somebody who may control nothing", async () => {
  const before = everything();
  expect((await swap(false)).body).toMatchObject({
    automations: expect.arrayContaining([expect.objectContaining({ name: "Rinse cycle", places: 5 })]),
    scenes: expect.arrayContaining([expect.objectContaining({ name: "Cleaning", places: 2 })]),
  });
  // Sent with `apply` set, so that only the missing right can keep the data as it was.
  expect((await swap(true, "viewer")).status).toBe(403);
  expect(everything()).toBe(before);
});

it("leaves the old device nowhere, and keeps the version before", async () => {
  const { automations, changeLog, people, scenes } = at.simulator.world;
  await swap(true);
  expect(everything()).not.toContain(idOf("KC8-1001"));
  // Index 1 is the second output on a board that counts from 0, so this also covers the
  // renumbering.
  expect(scenes.named("Cleaning")?.actions[0]).toMatchObject({
    deviceName: "Dock controller",
    method: "setRelay",
    params: { index: 1 },
  });
  const flow = automations.named("Rinse cycle")!;
  // The second entry is the version from before the swap, and it must still name the old device.
  const [, before] = changeLog.versions(accountOf(people.demo.demo), "automation", flow.id);
  expect(before?.snapshot).toContain(idOf("KC8-1001"));
});
