/*
 * These tests run the device lookups against the simulator and compare their results with the list
 * that fetchAllDevices reads from the platform. signedIn starts an app, logs in and returns that
 * list together with the app. Most tests then replace the backend's get, or the client's query
 * service, to force one source to answer badly, and check that the other fills in.
 */
import type { AccountName } from "@kestrin/simulator";
import { expect, test, vi } from "vitest";
import { fetchDevicesAnywhere, fetchDevicesEverywhere, fetchSomeDevices } from "./fetchDevicesEverywhere";
import { fetchAllDevices } from "./lookUps";
import { brandForTests } from "./testing";

const world = brandForTests();

const signedIn = async (who?: AccountName) => {
  const app = world.startApp();
  await app.signIn(who);
  return { app, all: await fetchAllDevices(app.client) };
};

test("every page of the brand's list is read", async () => {
  const { app, all } = await signedIn();
  // Drops the requests of the login and of fetchAllDevices, so the paths checked below belong to
  // the backend read alone and would reveal a fallback to the platform.
  app.sent.length = 0;
  expect(all.length).toBeGreaterThan(4);
  expect(await fetchDevicesEverywhere(app, { pageSize: 2 })).toEqual(all);
  expect(new Set(app.sent.map(({ path }) => path))).toEqual(new Set(["/brand/api/devices"]));
});

const pump = { id: "1", name: "KS-1", label: " pump ", online: true };

// In the first case the two rows that yield no device count as malformed, so 4 counted less 2
// devices less 2 malformed leaves nothing missing. In the second there is no total, and 1 row is
// less than a page of 300.
test.each([
  [{ devices: [{ id: "2", name: "Tank" }, null, { name: "No id" }, pump], total: 4 }, ["pump", "Tank"]],
  [{ items: [pump] }, ["pump"]],
  [{ devices: [], total: 0 }, []],
])("%j gives %j", async (reply, names) => {
  const { app } = await signedIn();
  vi.spyOn(app.backend, "get").mockResolvedValue(reply);
  expect((await fetchDevicesEverywhere(app)).map(({ name }) => name)).toEqual(names);
});

// In the third case page 0 adds one device and page 1 adds none, so the count stays at 1 and
// readBrandDevices throws instead of asking forever.
test.each([
  ["fails", () => Promise.reject(new Error("down"))],
  ["counts devices and gives none", async () => ({ devices: [], total: 3 })],
  ["gives the same page again and again", async () => ({ devices: [pump], total: 3 })],
  ["answers something else", async () => "<html>"],
])("the platform is asked when the backend %s", async (_, get) => {
  const { app, all } = await signedIn();
  vi.spyOn(app.backend, "get").mockImplementation(get);
  expect(await fetchDevicesEverywhere(app)).toEqual(all);
});

test("a device that the platform doesn't show is named by the backend, and one that has gone by nobody", async () => {
  const { app, all } = await signedIn();
  const [here, elsewhere] = all;
  const gone = "00000000-0000-4000-8000-000000000000";
  // Replaced after signedIn, which needs the real service for its list. With no rows from the
  // platform, all three ids are looked up at the backend one by one.
  vi.spyOn(app.client, "getEntityQueryService").mockReturnValue({
    findEntityDataByQuery: async () => ({ data: [], hasNext: false }),
  } as never);
  const found = await fetchDevicesAnywhere(app, [here!.id, elsewhere!.id, gone]);
  expect([...found.values()].map(({ name }) => name).toSorted()).toEqual(
    [here!.name, elsewhere!.name].toSorted(),
  );
});

test("a device that people may not see takes no other's name away", async () => {
  const { all: everybodys } = await signedIn("admin");
  const { app, all } = await signedIn("demo");
  // The backend must report this device as missing; another failure would reject the whole lookup
  // and lose the first name with it.
  const ofOthers = everybodys.find(({ id }) => all.every((own) => own.id !== id))!;
  const found = await fetchDevicesAnywhere(app, [all[0]!.id, ofOthers.id]);
  expect([...found.values()]).toEqual([all[0]]);
});

test("some devices are all where they fit into an answer", async () => {
  const { app, all } = await signedIn();
  // The page is exactly full here, so isAll can be true only through the backend's total: without
  // one, Infinity would stand in for it.
  expect(await fetchSomeDevices(app, all.length)).toMatchObject({ devices: all, isAll: true });
  expect(await fetchSomeDevices(app, 2)).toMatchObject({ devices: { length: 2 }, isAll: false });
});
