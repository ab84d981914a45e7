/*
 * Runs and edits the demo scenes over HTTP, then looks at what the devices and notifications
 * received. Time moves only when a test advances the clock, which is how the actions after a delay
 * come to run.
 */
import { expect, it } from "vitest";
import { simulatorForTests } from "../../testing";

const at = simulatorForTests();

const run = async (name: string, who?: "viewer") => {
  const { token } = (await at.signIn(who)).body;
  return at.post(`/brand/api/scenes/${at.simulator.world.scenes.named(name)?.id}/run`, undefined, token);
};
const heard = () => at.simulator.world.devices.named("KC8-1001")?.received.map(({ params }) => params);

it("switches devices, and goes on after a wait", async () => {
  // The reply comes before the wait is over. Its four include the delay, the later output and the
  // notice, since only failures of the actions before the delay are subtracted.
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

it("tells who ran it what its notice says", async () => {
  const told: string[] = [];
  at.simulator.world.notifications.onSend((_, { text }) => told.push(text));
  await run("Closing time");
  // The notice stands behind the 30-second delay, so nothing is told until the clock moves.
  at.simulator.world.clock.advance(30_000);
  expect(told).toContain("The packing hall is shut down.");
});

it.each([
  ["viewer", { name: "Mine", actions: [] }, 403],
  ["demo", { name: " ", actions: [] }, 400],
  ["demo", { name: "Mine" }, 400],
] as const)("is not replaced by %s with %j", async (who, body, status) => {
  const { scenes } = at.simulator.world;
  const { token } = (await at.signIn(who)).body;
  expect((await at.put(`/brand/api/scenes/${scenes.named("Cleaning")?.id}`, body, token)).status).toBe(
    status,
  );
  // The two original actions show that a refused change left nothing behind.
  expect(scenes.named("Cleaning")?.actions).toHaveLength(2);
});
