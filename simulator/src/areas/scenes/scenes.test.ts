import { expect, it } from "vitest";
import { simulatorForTests } from "../../testing";

const at = simulatorForTests();

const run = async (name: string, who?: "viewer") => {
  const { token } = (await at.signIn(who)).body;
  return at.post(`/brand/api/scenes/${at.simulator.world.scenes.named(name)?.id}/run`, undefined, token);
};
const heard = () => at.simulator.world.devices.named("KC8-1001")?.received.map(({ params }) => params);

it("switches devices, and goes on after a wait", async () => {
  expect((await run("Closing time")).body).toEqual({ ok: 4, total: 4 });
  expect(heard()).toEqual([{ index: 1, value: 0 }]);
  at.simulator.world.clock.advance(30_000);
  expect(heard()).toHaveLength(2);
});

it("counts a device that is away as not done", async () => {
  expect((await run("Pumps and fans off")).body).toEqual({ ok: 1, total: 2 });
});

it("is not run by somebody who may control nothing", async () => {
  expect((await run("Cleaning", "viewer")).status).toBe(403);
  expect(heard()).toEqual([]);
});
