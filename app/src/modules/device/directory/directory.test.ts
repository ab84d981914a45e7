/*
 * Checks the device list, its filter and the room and group calls from end to end. Most tests sign
 * in to an app on one simulated brand backend and then change that backend directly, the way
 * another user or a device would. Where a reply has to be long, false or broken, a test puts its
 * own `get` or a fixed answer in place of the backend. What counts is often the requests that were
 * sent, not only the result, so some tests read `sent` as well.
 */
import { expect, test, vi } from "vitest";
import type { ListStart } from "@/utils/services/brand/readBrandDevices";
import { brandForTests } from "@/utils/services/brand/testing";
import { answering } from "@/utils/testing/answering";
import { sortOut, type DeviceFilter } from "./deviceFilter";
import { DirectoryApi } from "./DirectoryApi";
import { Group } from "./groups/Group";
import { GroupApi } from "./groups/GroupApi";
import { devicesCopy, type ListedDevice } from "./ListedDevice";

/**
 * Created once for the file, while each call of `signedIn` starts an app of its own on it.
 */
const world = brandForTests();
const signedIn = async () => {
  const app = world.startApp();
  await app.signIn();
  return app;
};

// Each row is a partial filter and the names that it leaves, in list order, because `sortOut`
// never reorders. In the third row the tag leaves two devices and the status then keeps only the
// one that is online. The searches have a leading space and capitals, neither of which may matter.
test.each<[Partial<DeviceFilter>, string[]]>([
  [{ status: "offline" }, ["Freezer fan", "Van 5 Spares", "Van 7 Just delivered"]],
  [{ tag: "cooling" }, ["Chill room climate", "Freezer fan"]],
  [{ tag: "cooling", status: "online" }, ["Chill room climate"]],
  [{ search: " ks1-", status: "attention" }, ["Freezer fan"]],
  [{ search: "CLIMATE", status: "alarms" }, ["Chill room climate"]],
])("%o finds %o, also in the offline copy", async ({ search = "", status = "all", tag }, names) => {
  const devices = await DirectoryApi.list(await signedIn());
  // The trip through JSON drops keys that are undefined, as storing the list would. If the copy
  // can't be read, the empty list fails the comparison, since every row expects at least one name.
  const copy = devicesCopy.read(JSON.parse(JSON.stringify(devices))) ?? [];
  for (const list of [devices, copy])
    expect(sortOut(list, search, tag).byStatus[status].map(({ name }) => name)).toEqual(names);
});

test("every page of a long list is read, and a malformed row spoils no other", async () => {
  const app = await signedIn();
  // Makes three pages: rows 0 to 499, 500 to 999 and 1000 to 1099. Row 7 is a plain string, so
  // 1099 devices are left of 1100 rows.
  const rows = Array.from({ length: 1100 }, (_, at) =>
    at === 7 ? "odd" : { id: `id ${at}`, name: `${at}` },
  );
  // Page 2 starts at 500 * 2 = 1000 and gives the last 100 rows. An address without a page number
  // leads to NaN, for which `slice` gives no rows.
  const get = async (address: string) => {
    const first = 500 * Number(/page=(\d+)/.exec(address)?.[1]);
    return { devices: rows.slice(first, first + 500), total: rows.length };
  };
  const onStart = vi.fn<(start: ListStart<unknown>) => void>();
  expect(await DirectoryApi.list({ ...app, backend: { get } }, { onStart })).toHaveLength(1099);
  // One call only, for the first page: the malformed row is among its 500, so 499 devices arrive,
  // while the total still counts all 1100 rows.
  expect(onStart.mock.calls.map(([{ devices, total }]) => [devices.length, total])).toEqual([[499, 1100]]);
});

test("a backend that gives fewer than it counts isn't believed", async () => {
  // Says the same to any request: no devices, yet a count of 7. The pump found below must
  // therefore come from somewhere else than this backend.
  const get = async () => ({ devices: [], total: 7 });
  const devices = await DirectoryApi.list({ ...(await signedIn()), backend: { get } });
  expect(devices.map(({ name }) => name)).toContain("Boiler pump");
  // A single device without `standing` is enough to make `isKnown` false.
  expect(sortOut(devices, "", undefined).isKnown).toBe(false);
});

test("of a long list only those devices are asked for anew that went, came back or have another alarm", async () => {
  const app = await signedIn();
  const { devices, alarms } = world.simulator.world;
  const known = await DirectoryApi.list(app);
  // Changed after `known` was read, so that list is out of date for exactly these three devices:
  // one goes, one comes back and one gets an alarm.
  const [pump, fan, office] = ["KS1-2001", "KS1-2002", "KT1-4002"].map((name) => devices.named(name)!);
  pump!.disconnect();
  fan!.connect();
  alarms.raise("DEVICE", office!.record, { type: "Draught", severity: "CRITICAL" });
  // Empties the log in place, so that the requests of the first full list don't count as those of
  // `renew`.
  app.sent.length = 0;

  const renewed = await DirectoryApi.renew(app, known);
  // Keeps the ids of requests for one single device; any other path gives an empty array, which
  // `flatMap` drops. This has to be read before the full list further down adds its own requests.
  const rows = app.sent.flatMap(({ path }) => /^\/brand\/api\/devices\/([\w-]{36})$/.exec(path)?.[1] ?? []);
  expect(new Set(rows)).toEqual(new Set([pump, fan, office].map((device) => device!.record.id)));
  // Without the readings, which change in the meantime.
  const told = (list: readonly ListedDevice[] = []) =>
    list.map(({ id, name, standing }) => ({ id, name, standing }));
  expect(told(renewed)).toEqual(told(await DirectoryApi.list(app)));

  // Drops the first device from the known list, which `renew` then can't complete, so it returns
  // undefined instead of a list with a gap.
  const [, ...fewer] = known;
  expect(await DirectoryApi.renew(app, fewer), "a device that isn't in the list").toBeUndefined();
});

test("renaming a room keeps the devices that somebody else has just put into it", async () => {
  const { backend } = await signedIn();
  const id = (await GroupApi.create(backend, "rooms", { name: "A", kind: "switch", deviceIds: [] })) ?? "";
  const deviceIds = [world.simulator.world.devices.named("KS1-2001")?.record.id];
  // Goes past `GroupApi` and its queue, as a save from another phone would. The rename gives only
  // a name, so the device survives only if `change` reads the room again before it sends the whole
  // record.
  await backend.put(`/api/rooms/${id}`, { name: "A", deviceIds });
  await GroupApi.change(backend, "rooms", id, () => ({ name: "Attic" }));
  expect((await GroupApi.list(backend, "rooms"))[0]).toMatchObject({ name: "Attic", deviceIds });
});

// The three joins start without waiting for each other. If they overlapped, each would read an
// empty room and the last save would leave one device. `GroupApi.find` queues behind them, so it
// sees all three without an explicit wait.
test("devices that are put into a room while another one is on its way there all stay", async () => {
  const { backend } = await signedIn();
  const id = (await GroupApi.create(backend, "rooms", { name: "B", kind: "switch", deviceIds: [] })) ?? "";
  const names = ["KS1-2001", "KS1-2002", "KT1-4002"];
  const ids = names.map((name) => world.simulator.world.devices.named(name)!.record.id);
  const join = (one: string) =>
    GroupApi.change(backend, "rooms", id, ({ deviceIds }) => ({ deviceIds: [...deviceIds, one] }));
  for (const one of ids) void join(one);
  expect(await GroupApi.find(backend, "rooms", id)).toMatchObject({ deviceIds: ids });
});

test("a room whose stored devices can't be read isn't saved with others in their place", async () => {
  // The unclosed bracket makes the members unreadable, so the group is marked `isBroken` and the
  // change stops with an error before it saves.
  const { backend, sent } = answering({ rooms: [{ id: "1", name: "A", deviceIds: "[broken" }] });
  await expect(GroupApi.change(backend, "rooms", "1", () => ({ name: "Attic" }))).rejects.toThrow("read");
  expect(sent).toEqual(["GET /api/rooms"]);
});

// Members are stored as JSON text or come as a real list. Text that isn't JSON and JSON that isn't
// a list both read as no members, and numbers turn into text.
test.each([
  ["not json", []],
  ['{"a":1}', []],
  ['["a"]', ["a"]],
  [
    [12, "a"],
    ["12", "a"],
  ],
])("the members %j of a group read as %j", (deviceIds, members) => {
  // The numeric id becomes text, and name and kind fall back to their defaults because the JSON
  // has neither. `toMatchObject` ignores further keys, so `isBroken` isn't checked here.
  expect(Group.fromJson({ id: 1, deviceIds })).toMatchObject({
    id: "1",
    name: "Group",
    kind: "switch",
    deviceIds: members,
  });
});
