/*
 * Runs the client's services against a simulated server and compares the answers with the
 * simulator's own world. One simulator serves the whole run, so what a test saves, clears or
 * deletes is still changed for the tests after it. Each test signs in on a connection of its own,
 * which also records the requests sent and the errors reported. Faults are injected through the
 * simulator's trouble and cleared after each test.
 */
import { createHash } from "node:crypto";
import { type RunningSimulator, startSimulator } from "@kestrin/simulator";
import { afterAll, afterEach, beforeAll, expect, test } from "vitest";
import {
  attributeIs,
  attributeKey,
  DeviceId,
  deviceTypeFilter,
  EntityData,
  entityTypeFilter,
  fieldKey,
  newestFirst,
  nextQuery,
  type EntityDataQuery,
} from "../src/index";
import { connect } from "./connect";

let simulator: RunningSimulator;
beforeAll(async () => {
  simulator = await startSimulator({ devices: 30 });
});
afterAll(() => simulator.stop());
afterEach(() => simulator.trouble.clear());

/**
 * The type is taken from signIn itself, so the names accepted here follow those that connect
 * knows.
 */
const start = async (name: Parameters<ReturnType<typeof connect>["signIn"]>[0] = "admin") => {
  const connection = connect(simulator.url);
  await connection.signIn(name);
  return connection;
};
/**
 * The "!" is gone at run time: a name that the simulator doesn't have fails here with a TypeError.
 */
const idOf = (name: string) => simulator.world.devices.named(name)!.record.id;
const UNKNOWN = "00000000-0000-4000-8000-000000000000";
const firstPage = { pageSize: 20, page: 0 };

/**
 * The base that the tests spread and override. A replaced field is replaced whole, not merged.
 */
const allDevices: EntityDataQuery = {
  entityFilter: entityTypeFilter("DEVICE"),
  pageLink: { ...firstPage, sortOrder: newestFirst },
  entityFields: ["name", "createdTime"].map(fieldKey),
  latestValues: [attributeKey("active")],
};

test("a query gives every device once, page by page, the newest first", async () => {
  const queries = (await start()).client.getEntityQueryService();
  const rows: EntityData[] = [];
  let query = allDevices;
  for (;;) {
    const page = await queries.findEntityDataByQuery(query);
    rows.push(...page.data);
    // Leaves before moving on, so after the loop the query is still that of the last page read.
    if (!page.hasNext) break;
    query = nextQuery(query);
  }
  // Proves that there was more than one page; otherwise the paging would go untested.
  expect(query.pageLink.page).toBeGreaterThan(0);
  // The set drops repeats, so a device that no page held shows up here. The count below is
  // compared with the raw number of rows, which exposes repeats.
  expect(new Set(rows.map(({ entityId }) => entityId.id)).size).toBe(simulator.world.devices.all.size);
  expect(await queries.countEntitiesByQuery(allDevices)).toBe(rows.length);
  const times = rows.map(EntityData.createdTime);
  // The copy matters: sort works in place, and sorting times itself would compare the array with
  // itself.
  expect(times).toEqual([...times].sort((a, b) => b! - a!));
});

test("devices are found by type, by text and by whether they are active", async () => {
  const queries = (await start()).client.getEntityQueryService();
  const find = async (special: Partial<EntityDataQuery>) => {
    const { data } = await queries.findEntityDataByQuery({ ...allDevices, ...special });
    // Each row becomes a text such as "KS1-2002 false", sorted by that text so that creation times
    // don't affect the expected order.
    return data
      .map((row) => `${EntityData.field(row, "name")} ${EntityData.attribute(row, "active")}`)
      .sort();
  };
  const entityFilter = deviceTypeFilter(["KESTRIN-S1"]);
  expect(await find({ entityFilter })).toEqual(["KS1-2001 true", "KS1-2002 false", "KS1-2003 true"]);
  expect(await find({ entityFilter, keyFilters: [attributeIs("active", false)] })).toEqual([
    "KS1-2002 false",
  ]);
  // This page link has no sort order, since it replaces the one in allDevices.
  expect(await find({ pageLink: { ...firstPage, textSearch: "KC8" } })).toHaveLength(2);
});

test("a device answers a command, refuses it by its absence, or takes too long", async () => {
  const { client, errors, told } = await start();
  const devices = client.getDeviceService();
  const command = { method: "setOutput", params: { index: 1, value: 1 }, timeout: 50 };
  expect(await devices.handleTwoWayDeviceRPCRequest(idOf("KS1-2001"), command)).toMatchObject({ value: 1 });
  expect(await devices.handleOneWayDeviceRPCRequest(idOf("KS1-2001"), command)).toBeUndefined();

  // KS1-2002 is the inactive device of the test above, so the command is refused at once with a
  // conflict.
  await expect(devices.handleTwoWayDeviceRPCRequest(idOf("KS1-2002"), command)).rejects.toMatchObject({
    status: 409,
  });
  await told();
  expect(errors).toHaveLength(1);

  simulator.trouble.silenceDevice(idOf("KS1-2001"));
  await expect(
    devices.handleTwoWayDeviceRPCRequest(idOf("KS1-2001"), command, { ignoreErrors: true }),
  ).rejects.toMatchObject({ status: 408, message: expect.stringContaining("timeout") });
  await told();
  // Still one: the timeout rejected the call, but ignoreErrors kept it out of the reported errors.
  expect(errors).toHaveLength(1);
});

test("what is gone is nothing; any other failure is one, and so is no answer", async () => {
  const { client, errors, told } = await start();
  const devices = client.getDeviceService();
  expect(await devices.getDevice(UNKNOWN)).toBeNull();
  simulator.trouble.requests({ path: "/api/device/", status: 500, message: "Out of order" });
  await expect(devices.getDevice(UNKNOWN)).rejects.toThrow("Out of order");
  // Removes the 500 rule first, so that the next rule for the same path is the one that answers.
  simulator.trouble.clear();
  simulator.trouble.requests({ path: "/api/device/", status: 204 });
  // An empty success is no "not found": the lookup rejects instead of giving null.
  await expect(devices.getDevice(UNKNOWN)).rejects.toThrow("empty");
  await told();
  // Though no config was passed, neither failure was reported; a lookup leaves them to its caller
  // by default.
  expect(errors).toEqual([]);
});

test("an id from outside stays a single segment of the path", async () => {
  const { client, sent } = await start();
  await client.getDeviceService().getDevice("../user?x=/1");
  // The slashes, "?" and "=" are encoded. The leading dots may stay, as the segment is more than
  // dots.
  expect(sent.at(-1)?.path).toBe("/api/device/..%2Fuser%3Fx%3D%2F1");
  await client.getDeviceService().getDeviceCredentialsByDeviceId("..");
  // A bare ".." gets a blank behind it, encoded as %20. Without it the path would resolve to
  // /api/credentials.
  expect(sent.at(-1)?.path).toBe("/api/device/..%20/credentials");
});

test("a device from a listing gets new firmware", async () => {
  const { client } = await start();
  const devices = client.getDeviceService();
  const packages = client.getOtaPackageService();
  const [firmware] = (await packages.getOtaPackages(firstPage)).data;
  const device = await devices.getDeviceInfo(idOf("KC8-1001"));
  expect(device).toMatchObject({ active: true, deviceProfileName: "KESTRIN-C8" });
  // The device info carries extra fields such as active and deviceProfileName, and is sent back
  // with them. Spreading it keeps the label, which is checked below.
  await devices.saveDevice({ ...device!, firmwareId: firmware!.id });
  expect(await devices.getDevice(idOf("KC8-1001"))).toMatchObject({
    name: "KC8-1001",
    label: device!.label,
    firmwareId: firmware!.id,
  });
  expect(await devices.getDeviceCredentialsByDeviceId(idOf("KC8-1001"))).toMatchObject({
    credentialsType: "ACCESS_TOKEN",
  });

  const hash = createHash("sha256");
  // Hashes the download chunk by chunk, so the package is never joined in memory here.
  for await (const chunk of (await packages.downloadOtaPackage(firmware!.id!.id))!) hash.update(chunk);
  expect(hash.digest("hex")).toBe(firmware!.checksum);
  expect(await packages.downloadOtaPackage(UNKNOWN)).toBeNull();
});

test("attributes are written and read, values have a past", async () => {
  const attributes = (await start()).client.getAttributeService();
  const device = DeviceId(idOf("KT1-4001"));
  expect(await attributes.saveDeviceAttributes(device.id, { limits: { high: 5 }, unit: "C" })).toBe(true);
  // An unknown device gives false, not a rejection.
  expect(await attributes.saveDeviceAttributes(UNKNOWN, { unit: "C" })).toBe(false);
  // The object must come back as an object, not as its JSON text.
  expect(await attributes.getAttributeKvEntries(device, ["limits", "unit"])).toMatchObject([
    { key: "limits", value: { high: 5 }, lastUpdateTs: expect.any(Number) },
    { key: "unit", value: "C" },
  ]);

  const [key] = await attributes.getTimeseriesKeys(device);
  const [latest] = await attributes.getLatestTimeseries(device, [key!]);
  expect(latest).toMatchObject({ key, value: expect.any(Number) });
  // The window is the 24 hours up to the latest point, in milliseconds, so it has data whatever
  // the clock says.
  const day = { startTs: latest!.ts - 86_400_000, endTs: latest!.ts, limit: 100 };
  const points = await attributes.getTimeseries(device, [key!], day);
  // The limit cuts the list: the day holds at least 100 points, and the newest come first.
  expect(points).toHaveLength(100);
  expect(points[0]!.ts).toBeGreaterThan(points[99]!.ts);
  const hours = await attributes.getTimeseries(device, [key!], { ...day, agg: "AVG", interval: 3_600_000 });
  // 86,400,000 / 3,600,000 gives 24 averages. A window that doesn't start on an interval's edge
  // can touch a 25th.
  expect(hours.length).toBeGreaterThanOrEqual(24);
  expect(hours.length).toBeLessThanOrEqual(25);
});

test("a dashboard lives from its title to its end", async () => {
  const dashboards = (await start()).client.getDashboardService();
  const made = await dashboards.saveDashboard({ title: "Night shift" });
  const id = made.id!.id;
  // Spreading made keeps the id, so this changes the stored dashboard and the next line finds it
  // under the same id.
  await dashboards.saveDashboard({ ...made, configuration: { kestrin: { zones: [] } } });
  expect(await dashboards.getDashboard(id)).toMatchObject({ configuration: { kestrin: { zones: [] } } });
  expect((await dashboards.makeDashboardPublic(id))?.assignedCustomers).toMatchObject([{ isPublic: true }]);
  expect((await dashboards.makeDashboardPrivate(id))?.assignedCustomers).toEqual([]);
  // A function, because the listing has to be fetched anew before and after the deletion.
  const titles = async () => (await dashboards.getTenantDashboards(firstPage)).data.map(({ title }) => title);
  expect(await titles()).toContain("Night shift");
  await dashboards.deleteDashboard(id);
  expect(await titles()).not.toContain("Night shift");
  expect(await dashboards.getDashboardInfo(id)).toBeNull();
});

test("an alarm is acknowledged and cleared, and the trail tells who did it", async () => {
  const { client } = await start();
  const alarms = client.getAlarmService();
  const active = { pageLink: firstPage, statusList: ["ACTIVE"] } as const;
  // Needs an alarm that is both active and unacknowledged, or the two steps below would change
  // nothing.
  const alarm = (await alarms.getAllAlarmsV2(active)).data.find(({ acknowledged }) => !acknowledged);
  const id = alarm!.id!.id;
  expect(await alarms.ackAlarm(id)).toMatchObject({ acknowledged: true });
  // The status joins both steps: cleared now, acknowledged before.
  expect(await alarms.clearAlarm(id)).toMatchObject({ status: "CLEARED_ACK" });
  expect((await alarms.getAllAlarmsV2(active)).data.map(({ id }) => id?.id)).not.toContain(id);
  // Asked without a status, the device still lists the cleared alarm.
  const ofDevice = await alarms.getAlarms({ entityId: alarm!.originator, pageLink: firstPage });
  expect(ofDevice.data.map(({ id }) => id?.id)).toContain(id);

  // Newest first, so that the two fresh entries are on the first page of the trail.
  const sortOrder = { property: "createdTime", direction: "DESC" } as const;
  const trail = await client.getAuditLogService().getAuditLogs({ ...firstPage, sortOrder });
  const actions = trail.data.filter(({ entityId }) => entityId.id === id).map(({ actionType }) => actionType);
  // Sorted by name, so the check doesn't depend on the order of the entries.
  expect(actions.sort()).toEqual(["ALARM_ACK", "ALARM_CLEAR"]);
});

test("notifications are read and deleted", async () => {
  const { client } = await start();
  const inbox = client.getNotificationService();
  const { data, totalElements } = await inbox.getNotifications({ pageLink: firstPage });
  const unread = data.filter(({ status }) => status === "SENT");
  // At least two are needed: one to mark alone, and another left for marking the rest.
  expect(unread.length).toBeGreaterThan(1);
  // Compares the server's count with the first page, so the unread ones must fit into its 20
  // entries.
  expect(await inbox.getUnreadNotificationsCount()).toBe(unread.length);
  await inbox.markNotificationAsRead(unread[0]!.id!.id);
  expect(await inbox.getUnreadNotificationsCount()).toBe(unread.length - 1);
  await inbox.markAllNotificationsAsRead();
  expect((await inbox.getNotifications({ pageLink: firstPage, unreadOnly: true })).data).toEqual([]);
  await inbox.deleteNotification(unread[0]!.id!.id);
  expect((await inbox.getNotifications({ pageLink: firstPage })).totalElements).toBe(totalElements - 1);
});

test("the company's own records", async () => {
  const { client } = await start();
  const user = client.getAuthUser()!;
  const { customerId } = simulator.world.people.company;
  expect(await client.getTenantService().getTenant(user.tenantId)).toMatchObject({ title: "KESTRIN" });
  expect(await client.getCustomerService().getCustomer(customerId)).toMatchObject({ title: "Harbour Foods" });
  const [asset] = simulator.world.company.assets.values();
  expect(await client.getAssetService().getAssetInfo(asset!.id)).toMatchObject({ name: asset!.name });

  const profiles = client.getDeviceProfileService();
  const [profile] = (await profiles.getDeviceProfileInfos(firstPage)).data;
  // The listing and the single lookup must agree in full, not just in some fields.
  expect(await profiles.getDeviceProfileInfo(profile!.id.id)).toEqual(profile);
  const ofCustomer = await client.getDeviceService().getCustomerDeviceInfos(customerId, firstPage);
  // A full page with more behind it: the customer has over 20 devices.
  expect(ofCustomer).toMatchObject({ hasNext: true, data: { length: 20 } });
});
