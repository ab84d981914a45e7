/*
 * Checks device rows, kept settings, the capability cache and web page addresses against a
 * simulated backend. Tests that need a session get it from `signedIn`, which gives the app's side
 * and the simulated device together, so that they can change one and watch the other.
 */
import { expect, test } from "vitest";
import { brandForTests } from "@/utils/services/brand/testing";
import { DeviceApi } from "./DeviceApi";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { DeviceCapsStore } from "./DeviceCapsStore";
import { DeviceSettingsApi } from "./DeviceSettingsApi";
import { addressOn } from "./openDevicePage";

const at = brandForTests();

const signedIn = async (name: string) => {
  const app = at.startApp();
  await app.signIn();
  const device = at.simulator.world.devices.named(name)!;
  return { ...app, device, id: device.record.id };
};

test("the row of a device that has been away for three days of the week", async () => {
  const { backend, id } = await signedIn("KS1-2002");
  const row = await DeviceApi.get(backend, id);
  expect(row).toMatchObject({ label: "Freezer fan", online: false, site: { name: "Harbour plant" } });
  // Online for 4 of 7 days is 57.14 percent; with 0 digits, the check allows less than 0.5 either
  // way.
  expect(row.availability).toBeCloseTo(57.1, 0);
  // An empty reply has an id neither under `device` nor at its top level, so `get` throws instead
  // of giving a row without one.
  await expect(DeviceApi.get({ get: async () => ({}) }, id)).rejects.toThrow("no device");
});

test("kept settings arrive in their order when the device is back, but for the one that was cancelled", async () => {
  const { backend, id, device } = await signedIn("KS1-2002");
  for (const section of ["output", "addon", "network"])
    await DeviceSettingsApi.keep(backend, id, section, {});
  const [first, second] = await DeviceSettingsApi.waiting(backend, id);
  expect(second).toMatchObject({ section: "addon", status: "pending" });
  await DeviceSettingsApi.cancel(backend, id, second!.id);

  // `received` is read without an await, so the simulator must hand over the kept changes within
  // `connect` itself.
  device.connect();
  expect(device.received.map(({ params }) => params["section"])).toEqual(["output", "network"]);
  expect(await DeviceSettingsApi.waiting(backend, id)).toEqual([]);
  await expect(DeviceSettingsApi.cancel(backend, id, first!.id), "it was sent").rejects.toMatchObject({
    status: 404,
  });
});

test("capabilities are read once; a failure is not taken for none, and nothing outlasts the account", async () => {
  const { client, id, device } = await signedIn("KC8-1001");
  const store = DeviceCapsStore.instance({ client });

  // One failure is for `load`, one for `of`. `load` forgets a failed request, so the third call
  // asks again and gets the 8 outputs.
  at.simulator.trouble.requests({ path: "/api/plugins/telemetry", status: 500, times: 2 });
  await expect(store.load(id)).rejects.toMatchObject({ status: 500 });
  expect(await store.of(id)).toBeUndefined();
  expect(await store.load(id)).toMatchObject({ output_num: 8 });

  // A new request would now find nothing readable, so the 8 below can only come from the cache.
  device.attributes.set("CLIENT_SCOPE", { device_info: "not JSON" });
  expect(await DeviceCapsStore.instance({ client }).load(id)).toMatchObject({ output_num: 8 });
  await client.logout();
  expect(DeviceCapsStore.instance({ client }).lastOf(id)).toBe(DeviceCapabilities.standard);
});

test("the address of a device's web page opens without a session", async () => {
  const { backend, id } = await signedIn("KC8-1001");
  const { path } = (await backend.post(`/api/devices/${id}/remote`, {})) as { path: string };
  const page = await fetch(addressOn(`${at.simulator.url}/brand`, path)!);
  expect(await page.text()).toContain("KC8-1001");
});

test.each([
  "//example.com/",
  "/\\example.com/",
  ".example.com/",
  "@example.com/",
  "https://example.com/",
  "",
  7,
])("a web page at %j is not opened", (named) => {
  expect(addressOn("https://backend.test", named)).toBeUndefined();
});
