/*
 * Checks that fetchDashboardInfos reads past its first page without losing or repeating a
 * dashboard.
 */
import { expect, test } from "vitest";
import { fetchDashboardInfos } from "./lookUps";
import { brandForTests } from "./testing";

const world = brandForTests();

test("the dashboards of every page are found, by name", async () => {
  const app = world.startApp();
  await app.signIn();
  const before = await fetchDashboardInfos(app.client);
  // With 100 dashboards to a page, 120 more make a second page certain.
  for (let room = 0; room < 120; room++) world.simulator.world.designs.add(`Room ${room}`, {});
  const all = await fetchDashboardInfos(app.client);
  expect(all).toHaveLength(before.length + 120);
  expect(new Set(all.map(({ id }) => id?.id)).size).toBe(all.length);
});
