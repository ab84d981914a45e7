/*
 * These tests drive the account's stores through apps started on the simulator: favourites,
 * channel names and entitlements, and the device lookups beside them. A second app on the same
 * storage stands for a restart, one with its own storage for another phone. Trouble set on the
 * simulator makes chosen requests fail, so the tests can tell what comes from the server and what
 * from a kept copy.
 */
import { expect, test, vi } from "vitest";
import { asksFirst, channelNameFor } from "./channelNames";
import { Entitlement, resolvePermission } from "./Entitlement";
import { fetchDevices, fetchDevicesById, fetchTimeseriesKeys } from "./lookUps";
import { brandForTests } from "./testing";

const world = brandForTests();
const settings = "/api/user/settings";
/**
 * A favourite that is no device. setDevices has to carry it along, though deviceIds leaves it out.
 */
const switchOf = { kind: "output", deviceId: "a", output: 3 };

test("favourites are the account's, kept on this phone and never replaced by an empty list", async () => {
  const app = world.startApp();
  await app.signIn();
  await app.client.put(settings, { body: { kestrinFavourites: [switchOf], other: 1 } });
  // The repeated id and the empty one are dropped, which leaves b and c behind the output that was
  // already there.
  await app.favourites.setDevices(["b", "c", "b", ""]);
  const saved = [switchOf, { kind: "device", deviceId: "b" }, { kind: "device", deviceId: "c" }];
  expect(await app.client.get(settings)).toMatchObject({ kestrinFavourites: saved, other: 1 });

  world.simulator.trouble.requests({ path: settings, drop: true });
  // The new app shares the storage but can't reach the settings, so its favourites can come only
  // from the copy on the phone.
  const offline = world.startApp(app.storage);
  await offline.start();
  await offline.favourites.load();
  expect(offline.favourites.deviceIds).toEqual(["b", "c"]);
  await expect(offline.favourites.setDevices([])).rejects.toThrow("Unable to connect");
  expect(offline.favourites.deviceIds).toEqual(["b", "c"]);

  world.simulator.trouble.clear();
  // Forty devices alone would fit, but the saved output counts as well and makes 41.
  const tooMany = Array.from({ length: 40 }, (_, index) => `device ${index}`);
  await expect(offline.favourites.setDevices(tooMany)).rejects.toThrow("up to 40 favourites");
  expect(await app.client.get(settings)).toMatchObject({ kestrinFavourites: saved });
});

test("a favourite that can't be saved goes back to what it was", async () => {
  const { signIn, favourites } = world.startApp();
  await signIn();
  await favourites.setDevices(["a"]);
  // Only PUT fails, so the settings can still be read and the error comes from the saving itself.
  world.simulator.trouble.requests({ path: settings, method: "PUT", status: 500 });
  await expect(favourites.setDevices(["a", "b"])).rejects.toThrow("Something went wrong");
  expect(favourites.deviceIds).toEqual(["a"]);
});

test("a favourite leaves alone what another phone has added since, and what a newer app wrote", async () => {
  const { signIn, client, favourites } = world.startApp();
  await signIn();
  await favourites.setDevices([]);
  const [a, b, c] = ["a", "b", "c"].map((deviceId) => ({ kind: "device", deviceId }));
  const scene = { kind: "scene", sceneId: "s" };
  // Written past the store, as another phone would do it, so the store still holds an empty list.
  await client.put(settings, { body: { kestrinFavourites: [a, scene] } });
  // Neither call waits for the other. The list shows both at once, still without a; saving then
  // merges them into what the server holds, and neither may overwrite the other's change.
  const saving = Promise.all([favourites.setDevice("b", true), favourites.setDevice("c", true)]);
  expect(favourites.deviceIds).toEqual(["b", "c"]);
  await saving;
  expect(await client.get(settings)).toMatchObject({ kestrinFavourites: [a, b, c, scene] });
  expect(favourites.deviceIds).toEqual(["a", "b", "c"]);
});

test("channel names are read once and saved clean", async () => {
  const { signIn, client, channelNames, sent } = world.startApp();
  await signIn();
  const [device] = await fetchDevices(client);
  // Keys are trimmed before they are compared, so the second do1 is a duplicate and the first
  // wins. The entry for do2 has neither a name nor a confirmation and is left out.
  const names = await channelNames.save(device!.id, [
    { key: " do1 ", name: " Pump ", confirm: true },
    { key: "do1", name: "Again", confirm: false },
    { key: "do2", name: " ", confirm: false },
  ]);
  expect(names).toEqual([{ key: "do1", name: "Pump", confirm: true }]);
  // Emptied to show that save has already filled the store: the load that follows sends nothing.
  sent.length = 0;
  expect(await channelNames.load([device!.id])).toEqual(new Map([[device!.id, names]]));
  expect(sent).toEqual([]);

  const elsewhere = world.startApp();
  await elsewhere.signIn();
  const rename = (name: string) =>
    elsewhere.channelNames.save(device!.id, [{ key: "do1", name, confirm: true }]);
  const fan = await rename("Fan");
  expect(await channelNames.refresh(device!.id)).toEqual(fan);

  const lamp = await rename("Lamp");
  // Six minutes on, the kept names are old enough to be asked for again, yet a load with false
  // still returns Fan although the server has Lamp.
  const later = vi.spyOn(Date, "now").mockReturnValue(Date.now() + 6 * 60_000);
  expect((await channelNames.load([device!.id], false)).get(device!.id)).toEqual(fan);
  // Fails a single time: that load falls back to the kept Fan instead of rejecting.
  world.simulator.trouble.requests({ path: "/brand/api/devices/channels", status: 500, times: 1 });
  expect((await channelNames.load([device!.id])).get(device!.id)).toEqual(fan);
  // Date.now is already mocked here, so this adds to the earlier step and the clock stands twelve
  // minutes ahead. After the failed attempt the names are asked for again only once more time has
  // passed.
  later.mockReturnValue(Date.now() + 6 * 60_000);
  expect((await channelNames.load([device!.id])).get(device!.id)).toEqual(lamp);
  later.mockRestore();

  // The saved name comes first, then the trimmed third argument, and the last one if that is
  // blank.
  expect(channelNameFor("do1", names, "Relay", "Output 1")).toBe("Pump");
  expect(channelNameFor("do2", names, " Relay ", "Output 2")).toBe("Relay");
  expect(channelNameFor("do2", undefined, " ", "Output 2")).toBe("Output 2");
  expect([asksFirst("do1", names), asksFirst("do2", names)]).toEqual([true, false]);
});

test("devices are found with what they report", async () => {
  const { signIn, client } = world.startApp();
  await signIn();
  const devices = await fetchDevices(client);
  expect(devices.find(({ code }) => code === "KC8-1001")).toMatchObject({ active: true });
  expect(devices.map(({ name }) => name)).toEqual(
    devices.map(({ name }) => name).toSorted((a, b) => a.localeCompare(b)),
  );
  const some = devices.slice(1, 3);
  // The unknown id must not spoil the request. fetchDevicesById doesn't sort its rows, so their
  // order isn't compared.
  expect(await fetchDevicesById(client, [...some.map(({ id }) => id), crypto.randomUUID()])).toEqual(
    expect.arrayContaining(some),
  );
  expect(await fetchTimeseriesKeys(client, devices[0]!.id)).not.toEqual([]);
  // An empty object is no list of keys, so the first request fails, and as latest values it names
  // no key. With both empty-handed, the first failure is thrown rather than an empty list
  // returned.
  world.simulator.trouble.requests({ path: "/api/plugins/telemetry", status: 200, body: {} });
  await expect(fetchTimeseriesKeys(client, devices[0]!.id)).rejects.toThrow("expected");
});

test("a feature shows by the entitlement, once somebody has said something binding", async () => {
  const { signIn, entitlements, storage } = world.startApp();
  await signIn("viewer");
  await entitlements.load();
  // The default is read at each call, so the same helper sees the state after clear, too.
  const of = (feature: string, fallback: boolean, entitlement = entitlements.current.getState()) =>
    resolvePermission(entitlement, feature, fallback);
  // Both answers are the opposite of their fallback, which shows that the entitlement decided.
  expect([of("alarm.ack", false), of("dash.create", true)]).toEqual([true, false]);
  const { entitlements: next } = world.startApp(storage);
  // No sign-in here: the entitlement comes from the storage that the first app filled.
  await next.init();
  expect(of("dash.create", true, next.current.getState())).toBe(false);
  entitlements.clear();
  expect([of("alarm.ack", false), of("dash.create", true)]).toEqual([false, true]);
  // Without enforcement a missing feature gives way to the fallback, while hasSection still goes
  // by the list.
  const free = new Entitlement({ enforced: false, features: [] });
  expect([of("dash.create", true, free), free.hasSection("ir")]).toEqual([true, false]);
  expect(resolvePermission(undefined, "dash.create", false, { isAdmin: true })).toBe(true);
});
