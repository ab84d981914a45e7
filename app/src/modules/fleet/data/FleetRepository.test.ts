/*
 * Checks how the fleet's data code reads what the platform and the trackers say, and what it sends
 * back, without a network. Small builders make fake clients and rows: `rowOf` makes a device row,
 * `companyWith` pages through such rows, and `trackerSaying` answers device calls from a script
 * and records them. The tests pass these to the real functions, then compare the result, the
 * recorded calls or both. Each test builds its own fake, so no replies or calls carry over between
 * tests.
 */
import type { EntityData, EntityDataQuery, RpcRequest, TimeseriesWindow, User } from "@kestrin/client";
import { expect, test } from "vitest";
import { Entitlement } from "@/utils/services/brand/Entitlement";
import { fetchFleetMeta } from "./FleetMeta";
import { FleetPermissions } from "./FleetPermissions";
import { FleetRepository } from "./FleetRepository";
import { lastPlace } from "./lastPlace";
import { ObdSnapshot } from "./ObdSnapshot";
import { Vehicle } from "./Vehicle";

/**
 * Taken from the repository's own signature because that type isn't exported. The fakes have only
 * the service a test needs, hence the casts.
 */
type Client = Parameters<typeof FleetRepository.fetchVehicles>[0];

/**
 * Latitude and longitude start with time 0 and empty text, as the query returns keys that were
 * never reported, and `values` overrides them at time 7. Without `info`, `JSON.stringify` gives
 * undefined, so the attribute falls back to empty text.
 */
const rowOf = (name: string, values: Record<string, string>, info?: object) =>
  ({
    entityId: { entityType: "DEVICE", id: name },
    latest: {
      ENTITY_FIELD: { name: { ts: 0, value: name } },
      ATTRIBUTE: { device_info: { ts: 0, value: JSON.stringify(info) ?? "" } },
      TIME_SERIES: {
        latitude: { ts: 0, value: "" },
        longitude: { ts: 0, value: "" },
        ...Object.fromEntries(Object.entries(values).map(([key, value]) => [key, { ts: 7, value }])),
      },
    },
  }) as unknown as EntityData;

const placed = { latitude: "20.5", longitude: "78" };

/** A tracker that gives these replies in turn, and the last from then on. */
const trackerSaying = (...replies: unknown[]) => {
  const calls: RpcRequest[] = [];
  // `push` returns the new number of calls, which makes it the index of the reply plus one. With
  // two replies, the third call gives min(3, 2) - 1 = 1, the last reply again.
  const handleTwoWayDeviceRPCRequest = async (_: string, call: RpcRequest) =>
    replies[Math.min(calls.push(call), replies.length) - 1];
  return {
    calls,
    client: { getDeviceService: () => ({ handleTwoWayDeviceRPCRequest }) } as unknown as Client,
  };
};

// Columns: the case, the reported values, `device_info` and the expected vehicle, where undefined
// means that the device is none. An explicit `vehicle` wins over everything else: 0 rejects a
// device that has a place, 1 accepts one without. A speed that was never reported counts as 0, but
// one that can't be read stays undefined. Coordinates of 0 and 0 give no position, yet their time
// still counts as the last report.
test.each([
  ["says so", {}, { vehicle: 1 }, { position: undefined, lastTs: undefined, hasFix: false }],
  ["denies it", placed, { vehicle: 0, gps: 1 }, undefined],
  ["has neither fleet nor GPS", placed, { fleet: 0, gps: 0 }, undefined],
  ["has GPS and a place", { ...placed, gps_fix: "TRUE" }, { fleet: 0, gps: 1 }, { hasFix: true }],
  ["says nothing and has the query's empty values", {}, undefined, undefined],
  ["has a place without a fix", { ...placed, gps_sats: "7.9" }, undefined, { hasFix: false, satellites: 7 }],
  ["tells no speed", placed, undefined, { speed: 0 }],
  ["can't tell its speed", { ...placed, speed: "nan" }, undefined, { speed: undefined }],
  ["sees no satellites", { latitude: "0", longitude: "0.0" }, undefined, { position: undefined, lastTs: 7 }],
  [
    "has an odd latitude",
    { ...placed, latitude: "x", gps_fix: "1" },
    undefined,
    { position: undefined, hasFix: false, lastTs: 7 },
  ],
])("whether a device that %s is a vehicle", (_, values, info, vehicle) => {
  // Wrapped in an object because `toMatchObject` needs one on both sides, and `fromRow` may return
  // undefined.
  expect({ vehicle: Vehicle.fromRow(rowOf("A", values, info)) }).toMatchObject({ vehicle });
});

test("a tracker whose clock is hours ahead was last heard when the platform heard it", () => {
  const now = Date.now();
  const { latest, ...row } = rowOf("A", placed);
  // The latitude's time lies 5.5 hours in the future, so `fromRow` can't use it and turns to
  // `lastActivityTime`, one second ago.
  const ahead = { latitude: { ts: now + 5.5 * 3_600_000, value: "20.5" } };
  const heard = { lastActivityTime: { ts: 0, value: `${now - 1000}` } };
  // The new ATTRIBUTE group replaces `device_info` too, so the device counts as a vehicle only
  // through its coordinates.
  const vehicle = Vehicle.fromRow({
    ...row,
    latest: { ...latest, ATTRIBUTE: heard, TIME_SERIES: { ...latest["TIME_SERIES"], ...ahead } },
  });
  expect(vehicle?.lastTs).toBe(now - 1000);
  expect(Vehicle.isStale(vehicle!, now)).toBe(false);
});

/** A company with these devices, two to a page. */
const companyWith = (...names: string[]) => {
  // Stands in for the platform's paging and ignores the requested page size. With five names, page
  // 0 gives the first two and 5 > 2 promises more; page 2 starts at 4, gives one, and 5 > 6 ends
  // the list.
  const findEntityDataByQuery = async (query: EntityDataQuery) => {
    const { entityFilter: filter, pageLink } = query;
    const found = names.filter((name) => filter.type !== "entityList" || filter.entityList.includes(name));
    const start = pageLink.page * 2;
    return {
      data: found.slice(start, start + 2).map((name) => rowOf(name, name.startsWith("Lamp") ? {} : placed)),
      hasNext: found.length > start + 2,
    };
  };
  return { client: { getEntityQueryService: () => ({ findEntityDataByQuery }) } as unknown as Client };
};

test("vehicles come from every page, by name", async () => {
  // "bravo" is on the first and the second page, as when rows shift between two loads, and must be
  // listed once. "Lamp 1" has only empty coordinates, so it is no vehicle. "Alpha" is alone on the
  // third page, which shows that reading goes on to the end.
  const { client } = companyWith("bravo", "Lamp 1", "charlie", "bravo", "Alpha");
  const vehicles = await FleetRepository.fetchVehicles(client);
  expect(vehicles.map(({ name }) => name)).toEqual(["Alpha", "bravo", "charlie"]);
});

test("a trip has the times with both coordinates, the oldest first", async () => {
  // Newest first, and with no longitude at time 2, so that time must drop out rather than borrow a
  // neighbour's. The longitudes are text and the latitudes numbers, since either may arrive.
  const entries = [
    ...[3, 2, 1].map((ts) => ({ key: "latitude", ts, value: ts })),
    ...[3, 1].map((ts) => ({ key: "longitude", ts, value: `${ts}0` })),
  ];
  const client = { getAttributeService: () => ({ getTimeseries: async () => entries }) } as unknown as Client;
  expect(await FleetRepository.fetchTrip(client, "a", 0, 9)).toEqual([
    { lat: 1, lng: 10 },
    { lat: 3, lng: 30 },
  ]);
});

test("in a tunnel a tracker whose clock is hours ahead is where it went in, not where it was hours before", async () => {
  const now = Date.now();
  // The tracker stamped its latest position 5.5 hours ahead. A window that ended at `now` would
  // find only the older one, a minute back, and give 1, 1.
  const [before, there] = [now - 60_000, now + 5.5 * 3_600_000];
  const entries = ["latitude", "longitude"].flatMap((key) => [
    { key, ts: before, value: 1 },
    { key, ts: there, value: 2 },
  ]);
  // Honours the window, both ends included, so the result depends on the times that `lastPlace`
  // asks for.
  const getTimeseries = async (_: unknown, __: unknown, { startTs, endTs }: TimeseriesWindow) =>
    entries.filter(({ ts }) => ts >= startTs && ts <= endTs);
  const client = { getAttributeService: () => ({ getTimeseries }) } as unknown as Client;
  expect(await lastPlace(client, "a", now)).toEqual({ lat: 2, lng: 2 });
});

const pageOf = (first: number) => [0, 1, 2].map((at) => ({ id: first + at }));
const three = pageOf(1);
/**
 * 40 pages of new zones and a total of 500 that is never reached, so only the limit of 32 pages
 * stops the reading: 32 × 3 = 96 zones.
 */
const endless = Array.from({ length: 40 }, (_, page) => ({ total: 500, zones: pageOf(1 + 3 * page) }));

// Columns: the replies, then the zones read, the calls made and whether more may exist. Without a
// total, exactly three zones leave that open, because a tracker may refuse or repeat after its
// first page; one zone doesn't fill a page, so it is the whole list. An empty page settles a
// missing total, as with 3 + 1 zones, but doesn't override a stated 8.
test.each([
  ["up to the total", [{ total: 8, zones: three }, { zones: pageOf(4) }, { zones: [{}, {}] }], 8, 3, false],
  ["until a page brings nothing new", [{ zones: three }], 3, 2, true],
  ["until the first page comes again", [{ total: 8, zones: three }], 3, 2, true],
  ["on without a total", [{ zones: three }, { zones: [{ id: 4 }] }, { zones: [] }], 4, 3, false],
  ["until a second page is refused", [{ zones: three }, { status: "error", msg: "Bad offset" }], 3, 2, true],
  ["until a second page has none", [{ zones: three }, { msg: "Bad offset" }], 3, 2, true],
  ["until a page after a short one is refused", [{ zones: [{}] }, { msg: "Bad offset" }], 1, 2, false],
  ["until a page is empty", [{ total: 8, zones: three }, { zones: [] }], 3, 2, true],
  ["in at most 32 pages", endless, 96, 32, true],
])("zones are read %s", async (_, replies, zones, pages, mayHaveMore) => {
  const { client, calls } = trackerSaying(...replies);
  const told = await FleetRepository.fetchGeofenceZonesRaw(client, "a");
  // `mayHaveMore` recognises the very array that was returned, so a copy of it would give false.
  expect([told.length, FleetRepository.mayHaveMore(told)]).toEqual([zones, mayHaveMore]);
  expect(calls).toHaveLength(pages);
  // The offset is the number of zones read so far, not pages times three: after a first page with
  // one zone it is min(3, 1) = 1.
  expect(calls.at(-1)).toEqual({
    method: "getConfig",
    params: { section: "geofence", offset: Math.min(3 * (pages - 1), zones), limit: 3 },
    timeout: 15_000,
  });
});

// A stated total of 5 makes the second page compulsory, so its refusal fails the read with the
// tracker's own message. A latitude sent as text fails it too, instead of leaving that zone out.
test.each([
  [[null], "Device did not return geofences"],
  [[{ total: 5, zones: three }, { msg: "Busy" }], "Busy"],
  [[{ zones: [{ lat: "20", lng: 78 }] }], "Device did not return geofences"],
])("half a list of zones is a failure: %j", async (replies, message) => {
  await expect(FleetRepository.fetchGeofences(trackerSaying(...replies).client, "a")).rejects.toThrow(
    message,
  );
});

test("zones are written three at a time without `inside`, and none as an empty list", async () => {
  const { client, calls } = trackerSaying({});
  // `own` stands for a key that the app doesn't know and must hand back unchanged; `inside` is
  // state, not a setting.
  const zones = [1, 2, 3, 4].map((id) => ({ id, own: "kept" }));
  await FleetRepository.saveGeofences(
    client,
    "a",
    zones.map((zone) => ({ ...zone, inside: true })),
  );
  await FleetRepository.saveGeofences(client, "a", []);
  // Four zones need two calls, with three and one. The third call comes from the empty save, which
  // must still be sent to clear the tracker's list.
  expect(calls.map(({ params }) => params)).toEqual(
    [zones.slice(0, 3), zones.slice(3), []].map((sent) => ({ section: "geofence", data: { zones: sent } })),
  );
});

test("an answer without settings is a failure, not a tracker at its defaults", async () => {
  const silent = [null, {}, { status: "success" }, { data: {} }];
  // Settings may come inside `data` or bare, and both read the same. The replies are used up in
  // order, so the two good reads must come before the loop.
  const { client } = trackerSaying({ data: { tamper: 1 } }, { tamper: 1 }, ...silent);
  const read = () => FleetRepository.fetchTrackerConfig(client, "a");
  expect([await read(), await read()]).toEqual([{ tamper: 1 }, { tamper: 1 }]);
  for (const _ of silent) await expect(read()).rejects.toThrow("settings");
});

test("a tracker does what it is told at once unless it says no", async () => {
  // An empty object and null both count as done for a command, whereas a settings read rejects
  // them. Only the third reply, with its status, is a refusal.
  const { client, calls } = trackerSaying({}, null, { status: "busy" });
  const silence = () => FleetRepository.runCommand(client, "a", "setSiren", { on: 0 });
  await silence();
  await silence();
  expect(calls[1]).toEqual({ method: "setSiren", params: { on: 0 }, timeout: 12_000 });
  await expect(silence()).rejects.toThrow("refused");
});

// 812.5 rounds to 813. A fuel level of -1 means not reported, so with empty texts beside it
// nothing counts as data. The code list splits into three parts, of which the blank one is dropped
// and the others are trimmed.
test.each([
  [{ obd_rpm: "812.5" }, { rpm: 813, hasData: true }],
  [{ obd_fuel: "-1", obd_vin: "", obd_dtcs: "" }, { hasData: false }],
  [{ obd_dtcs: " P0301, ,P0420 " }, { codes: ["P0301", "P0420"], hasData: true }],
])("readings of the diagnostic port: %j", (values, snapshot) => {
  expect(ObdSnapshot.fromLatest(values, 1)).toMatchObject(snapshot);
});

// Expected values are control first, then zones. The two rights are independent, and an expired
// set grants neither. In the last row the enforced entitlement reverses what the rights alone
// would give.
test.each([
  [{ device: { control: true } }, undefined, [true, false]],
  [{ deviceSections: { geofence: true } }, undefined, [false, true]],
  [{ device: { control: true, config: true }, expiry: 1 }, undefined, [false, false]],
  [{ device: { control: true } }, { enforced: true, features: ["device.section.geofence"] }, [false, true]],
])("control and zones with the rights %j and the entitlement %j", (rights, entitled, expected) => {
  // Both checks first ask whether the user may open the fleet page, so every row needs that right.
  const kestrinPermissions = { pages: { fleet: true }, ...rights };
  const user = { authority: "CUSTOMER_USER", additionalInfo: { kestrinPermissions } } as unknown as User;
  const viewer = { user, entitlement: entitled && new Entitlement(entitled) };
  expect([FleetPermissions.canControl(viewer), FleetPermissions.canGeofence(viewer)]).toEqual(expected);
});

test("a vehicle's plan has its route and those of its areas that exist", async () => {
  const points = [{ lat: 1, lng: 2 }];
  // Ids and points arrive as JSON text. The number 5 must match the area's id "5", and "gone"
  // matches nothing and is left out. One bad point empties the area's whole outline, and the
  // unreadable "{" leaves vehicle b without areas instead of failing the load.
  const reply = {
    vehicles: [
      { deviceId: "a", activeRouteId: 4, geofenceIds: '[5,"gone"]' },
      { deviceId: "b", geofenceIds: "{" },
    ],
    routes: [{ id: 4, points: JSON.stringify(points) }],
    geofences: [{ id: "5", points: '[{"lat":1,"lng":2},{"lat":"x"}]' }],
  };
  const plans = await fetchFleetMeta({ get: async () => reply });
  // The route states no corridor width, so 150 is the default.
  expect(plans.get("a")).toMatchObject({
    route: { points, corridorM: 150 },
    areas: [{ id: "5", points: [] }],
  });
  expect(plans.get("b")).toEqual({ route: undefined, areas: [] });
});
