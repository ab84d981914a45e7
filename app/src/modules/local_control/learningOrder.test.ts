/*
 * Checks against the simulated brand that learningOrder limits its reading without losing
 * favourites that lie outside the part it read.
 */
import { expect, test, vi } from "vitest";
import { brandForTests } from "@/utils/services/brand/testing";
import { learningOrder } from "./learningOrder";

const at = brandForTests();

test("of many devices one page is read, and a favourite beyond it still comes first, with its name", async () => {
  const board = { info: () => ({}), signals: new Map(), answer: () => ({}), take: () => undefined };
  const { devices } = at.simulator.world;
  // Adds 250 devices, well above the limit of 100, so that the last one falls outside the page.
  for (let number = 100; number < 350; number++)
    devices.add({ name: `Valve ${number}`, label: "", type: "KESTRIN-T0", build: () => board });
  const { id } = devices.named("Valve 349")!.record;
  const app = at.startApp();
  await app.signIn("admin");
  await app.favourites.setDevices([id, "gone"]);
  const asking = vi.spyOn(app.backend, "get");

  const order = await learningOrder(app);
  expect(order.slice(0, 2)).toEqual([
    [id, "Valve 349"],
    ["gone", ""],
  ]);
  // The 100 devices of the page and the two favourites, neither of which is among them.
  expect(order).toHaveLength(102);
  expect(asking.mock.calls.filter(([path]) => path.includes("page="))).toHaveLength(1);
});
