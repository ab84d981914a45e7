/*
 * Tests group control and the refusals around it over HTTP, against one simulator that all tests
 * here share. Whatever a test switches or stores is therefore still there for the next one.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../../testing";

const at = simulatorForTests();
const device = (name: string) => at.simulator.world.devices.named(name)!;
const tokenOf = async (who: "demo" | "viewer") => (await at.signIn(who)).body.token;
const pathOf = (name: string) => {
  const group = [...at.simulator.world.groups.all().values()].find((one) => one.name === name);
  return `/brand/api/groups/${group?.id}`;
};

test("a group switches the members that it reaches, and names the others", async () => {
  const [pump, fan] = [device("KS1-2001"), device("KS1-2002")];
  const { body } = await at.post(`${pathOf("Pumps and fans")}/control`, { value: 0 }, await tokenOf("demo"));
  // The results follow the order of the group's members. The fan's failure makes the whole answer
  // not ok, yet the pump is switched.
  expect(body).toEqual({
    ok: false,
    results: [
      { deviceId: pump.record.id, ok: true },
      { deviceId: fan.record.id, ok: false },
    ],
  });
  // The array must match in length too, so this also proves that the pump got a single command.
  expect(pump.received).toMatchObject([{ method: "setOutput", params: { index: 1, value: 0 } }]);
});

test("nobody switches, renames or takes in what isn't theirs to", async () => {
  const [demo, viewer] = [await tokenOf("demo"), await tokenOf("viewer")];
  // The first two requests come from the viewer, the last two from the demo user. "Outdoor" takes
  // its owner from KS1-2003, its sole member, so both of the latter turn on who owns that device.
  const replies = [
    await at.post(`${pathOf("Pumps and fans")}/control`, { value: 0 }, viewer),
    await at.put(`/brand/api/devices/${device("KS1-2001").record.id}/label`, { label: "Mine" }, viewer),
    await at.post(`${pathOf("Outdoor")}/control`, { value: 0 }, demo),
    await at.post("/brand/api/rooms", { name: "Far", deviceIds: [device("KS1-2003").record.id] }, demo),
  ];
  expect(replies.map(({ status }) => status)).toEqual([403, 403, 403, 403]);
});
