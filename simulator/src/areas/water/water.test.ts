/*
 * Moves the simulated clock and checks what follows: the pump commands that the house receives,
 * and the alerts that the API lists.
 */
import { expect, test } from "vitest";
import { simulatorForTests } from "../../testing";
import { HOUR, MINUTE } from "../device/signals";
import { valueAt } from "./copies";

const api = simulatorForTests();

test("the roof tank falls until the backend starts its pump, and fills until it stops it", () => {
  const { clock, world } = api.simulator;
  // The tank loses 2% an hour and the pump adds 24%, so filling from 30% to 90% takes about 2.7
  // hours. The 26 hours cover one start and one stop.
  const levels = Array.from({ length: 26 }, () => {
    clock.advance(HOUR);
    return valueAt(world.water.copies()[0]!, clock.now());
  });
  expect(Math.min(...levels)).toBeCloseTo(30, 0);
  expect(levels.at(-1)).toBeGreaterThan(80);
  expect(world.water.house.received.map(({ params }) => params.value)).toEqual([1, 0]);
});

test("each of the four alerts rises once", async () => {
  const { clock, world } = api.simulator;
  const { token } = (await api.signIn()).body;
  const types = async () => {
    const { body } = await api.get("/brand/api/water/alerts?unack=1", token);
    return (body as unknown as { alerts: { type: string }[] }).alerts.map(({ type }) => type).sort();
  };
  expect(await types()).toEqual(["low_level"]);
  // 1400 is 25% of the roof tank: low enough to start its pump, but above the low mark of 20%. As
  // the reading then stays put, the pump seems to run dry. 300 is a full cistern, and 45 L/min
  // exceeds the leak limit of 30.
  world.water.house.measure("sensor1", 1400);
  world.water.house.measure("sensor2", 300);
  world.water.house.measure("sensor3", 45);
  clock.advance(15 * MINUTE);
  expect(await types()).toEqual(["high_level", "leak", "low_level", "pump_dry_run"]);
  await api.post("/brand/api/water/alerts/ack-all", undefined, token);
  expect(await types()).toEqual([]);
});
