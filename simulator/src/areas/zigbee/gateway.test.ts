/*
 * Tests the gateway through the device's own `call`: commands go in as `zigbee` actions, and their
 * effect is read back with `getConfig`.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";
import type { nodeJson } from "./node";

const at = simulatorForTests();
const call = (method: string, params: Record<string, unknown>) =>
  at.simulator.world.devices.named("KC8-1001")!.call(method, params, 1000);
const send = (params: Record<string, unknown>) => call("zigbee", params);
const status = async () =>
  (await call("getConfig", { section: "zigbee" })) as {
    permit: number;
    devices: ReturnType<typeof nodeJson>[];
  };
/**
 * The lamp and the canteen lights, which start as 1 and 0.
 */
const powers = async () => (await status()).devices.slice(0, 2).map(({ onoff }) => onoff);
const turn = (id: number, cmd: number) => send({ action: "control", kind: "onoff", id, ep: 1, cmd });

test("devices join only while the window is open, and a reset empties the network", async () => {
  const { clock } = at.simulator.world;
  await send({ action: "permit_join", seconds: 120 });
  // Closed again at once, so the ten seconds bring no device and the 11 demo ones remain.
  await send({ action: "permit_close" });
  clock.advance(10_000);
  expect((await status()).devices).toHaveLength(11);

  await send({ action: "permit_join", seconds: 120 });
  // One second more than the window: the new lamp has joined as the twelfth, and `permit` is back
  // at 0.
  clock.advance(121_000);
  expect(await status()).toMatchObject({ permit: 0, net: { count: 12 } });

  await send({ action: "network", op: "factory_reset" });
  clock.advance(10_000);
  expect((await status()).devices).toEqual([]);
});

test("groups, scenes and bindings act", async () => {
  // Both devices join the group, but only the lamp stores the scene, while it is on. The toggle
  // turns 1, 0 into 0, 1; the recall then switches the lamp on again and leaves the lights as they
  // are.
  for (const id of [0, 1]) await send({ action: "group", op: "add", id, group: 4 });
  await send({ action: "scene", op: "store", id: 0, group: 4, scene: 2 });
  await send({ action: "group", op: "onoff", group: 4, cmd: 2 });
  expect(await powers()).toEqual([0, 1]);
  await send({ action: "scene", op: "recall", group: 4, scene: 2 });
  expect(await powers()).toEqual([1, 1]);

  // Both are on here, so the lamp going off with the lights shows that the binding passed the
  // command on.
  await send({ action: "bind", src: 1, dst: 0, cluster: 6 });
  await turn(1, 0);
  expect(await powers()).toEqual([0, 0]);
});

// The first two devices have the ability but get bad input: two bytes where colour needs four, and
// type 32 where the set point takes 41 (0x29). The blind can't be dimmed, and device 10 is lost.
test.each([
  [{ id: 0, kind: "zclcmd", cluster: 768, cmd: 10, data: "fa00" }, "Bad data length"],
  [{ id: 3, kind: "zclwrite", cluster: 513, attr: 18, type: 32, data: "3408" }, "Invalid data type"],
  [{ id: 2, kind: "level", level: 1 }, "Unsupported cluster"],
  [{ id: 10, kind: "onoff", cmd: 1 }, "No route to the device"],
])("%j is refused", async (fields, msg) =>
  expect(await send({ action: "control", ep: 1, ...fields })).toEqual({ status: "error", msg }),
);
