import { expect, test } from "vitest";
import { brandForTests } from "@/utils/services/brand/testing";
import { AppAssigned } from "../design/AppScope";
import { appAssignedOnly, AppDashDevice, appKindsOf, appSplitFit } from "./AppDashDevice";
import { AppDashDevices } from "./AppDashDevices";

const world = brandForTests();

test("a place's devices come from the brand backend; only the list of all has a stand-in", async () => {
  const app = world.startApp();
  await app.signIn("admin");
  const scope = { siteId: world.simulator.world.people.company.customerId, areaId: undefined };
  const [ofSite, all] = [AppDashDevices.of(app, scope), AppDashDevices.of(app, undefined)];
  const found = await ofSite.load();
  expect(found.find(({ ownName }) => ownName === "KS1-2001")).toMatchObject({
    name: "Boiler pump",
    online: true,
  });
  expect(found.map(({ name }) => name)).not.toContain("Yard lights");

  world.simulator.trouble.requests({ status: 500, path: "/brand/api/devices" });
  await expect(ofSite.load()).rejects.toThrow(/500/);
  expect((await all.load()).map(({ name }) => name)).toContain("Yard lights");
});

test("a list without a count is read to its end", async () => {
  const app = world.startApp();
  const get = async (address: string) => {
    const first = 500 * Number(/page=(\d+)/.exec(address)?.[1]);
    return { devices: Array.from({ length: 700 }, (_, at) => ({ id: `${at}` })).slice(first, first + 500) };
  };
  const backend = { get } as unknown as typeof app.backend;
  expect(await AppDashDevices.of({ ...app, backend }, undefined).load()).toHaveLength(700);
});

test("devices are narrowed, counted and sorted out by what they can do", () => {
  const devices = [
    {
      id: "1",
      name: "van",
      profile: "Tracker",
      can: ["gps"],
      site: { name: "Harbour" },
      path: [{ name: "Yard" }],
    },
    { id: "2", name: "KS1", label: "Pump", profile: "Relay", can: ["out"] },
    { id: "3", profile: "Relay" },
  ].flatMap((row) => AppDashDevice.fromJson(row) ?? []);
  const names = (some: readonly AppDashDevice[]) => some.map(({ name }) => name);

  expect(devices[0]?.place).toBe("Harbour › Yard");
  expect(names(devices.filter((device) => AppDashDevice.matches(device, " ks")))).toEqual(["Pump"]);
  expect(
    names(appAssignedOnly(devices, AppAssigned.fromJson({ devices: ["3"], profiles: ["Tracker"] }))),
  ).toEqual(["van", "3"]);
  expect(appKindsOf(devices)).toEqual([
    { name: "Relay", count: 2 },
    { name: "Tracker", count: 1 },
  ]);
  expect(Object.values(appSplitFit(devices, "drive")).map(names)).toEqual([["3", "Pump"], ["van"]]);
});
