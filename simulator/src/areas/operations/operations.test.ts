/*
 * Drives overrides, recipes and maintenance plans through their routes and moves the simulated
 * clock to see what follows. The results are read from the world itself: the signals of one device
 * at the current clock time, and the state of batches and orders.
 */
import { expect, it } from "vitest";
import { simulatorForTests } from "../../testing";
import { DAY, MINUTE } from "../device/signals";
import { accountOf } from "../people/people";

const at = simulatorForTests();
const world = () => at.simulator.world;
const line = () => world().devices.named("KC8-1001")!;
const reading = (key: string) => line().signals.get(key)!.at(world().clock.now());
const batch = () => world().recipes.batchesOf(accountOf(world().people.demo.demo))[0]!;
const post = async (path: string, body?: object) =>
  at.post(`/brand/api${path}`, body, (await at.signIn()).body.token);

it.each([
  ["release", 0],
  ["cancel", 1],
])("after %s the siren stays at %d, also past the expiry", async (action, left) => {
  // The first of the pair switches the siren on, the second is the revert that switches it off.
  const [params, revertParams] = [1, 0].map((on) => ({ on, duration_s: 0 }));
  const siren = { method: "setSiren", params, revertMethod: "setSiren", revertParams };
  await post("/overrides", { deviceId: line().record.id, durationMin: 5, ...siren });
  world().clock.advance(MINUTE);
  expect(reading("siren")).toBe(1);
  // Overrides are listed in the order of their making, so the last is the one just posted.
  await post(`/overrides/${world().overrides.of(accountOf(world().people.demo.demo)).at(-1)!.id}/${action}`);
  // Six minutes have now passed, one more than the override lasts. Its timer must not touch an
  // override that has ended, so the cancelled siren stays on.
  world().clock.advance(5 * MINUTE);
  expect(reading("siren")).toBe(left);
});

it("a batch waits out its steps, and not while it is held", async () => {
  await post("/recipes/recipe-wash/start");
  await post(`/recipes/runs/${batch().id}/hold`);
  // Five minutes exceed the first step's 120 seconds, so only the hold keeps the batch at step 0.
  world().clock.advance(5 * MINUTE);
  expect([batch().currentStep, reading("do4")]).toEqual([0, 1]);
  const parts = reading("counter1");
  await post(`/recipes/runs/${batch().id}/resume`);
  // The steps wait 12 minutes in all, so 13 are enough to finish.
  world().clock.advance(13 * MINUTE);
  // The conveyor was off, so nothing was counted.
  expect([batch().status, reading("do4"), reading("counter1")]).toEqual(["completed", 0, parts]);
});

it("a batch waits for its condition", async () => {
  // The first step waits for a value above 4.5: 2 does not meet it, 5 does.
  line().measure("adc1", 2);
  await post("/recipes/recipe-start/start");
  world().clock.advance(MINUTE);
  expect(batch().currentStep).toBe(0);
  line().measure("adc1", 5);
  world().clock.advance(2000);
  expect(batch().currentStep).toBe(1);
});

it("a device that is offline fails the batch", async () => {
  await post("/recipes/recipe-defrost/start");
  expect(batch().status).toBe("failed");
});

it("a plan raises one order when it is due, and the next a period after its service", async () => {
  // The order is raised 2 - 1.9 = 0.1 days from now, so there is none at first and one after 0.2
  // days.
  await post("/maintenance/plans", { name: "Oil", kind: "time", intervalDays: 2, leadDays: 1.9 });
  const statuses = () =>
    world()
      .workOrders.all()
      .filter(({ order }) => order.title === "Oil")
      .map(({ order }) => order.status);
  expect(statuses()).toEqual([]);
  world().clock.advance(0.2 * DAY);
  expect(statuses()).toEqual(["open"]);
  await post(`/maintenance/plans/${[...world().maintenancePlans.all.keys()].at(-1)}/service`);
  // The service starts a new period, and again 0.1 days must pass: 0.05 is too early, 0.15 is
  // enough.
  world().clock.advance(0.05 * DAY);
  expect(statuses()).toEqual(["done"]);
  world().clock.advance(0.1 * DAY);
  expect(statuses()).toEqual(["open", "done"]);
});
