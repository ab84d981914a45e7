/*
 * Checks the functions that turn the server's JSON into the client's records, and the one that
 * writes a query back. The helpers at the top build the smallest valid sources, and the cases
 * change one detail at a time. Tables of accepted input compare the parts of the result that
 * matter; tables of refused input look for the piece of the message that says where reading
 * failed.
 */
import { expect, test } from "vitest";
import {
  entityTypeFilter,
  getValueAsString,
  parseWebsocketDataMessage,
  readAuditLog,
  readDashboardInfo,
  readDevice,
  readEntityData,
  readPushNotification,
  toAttributes,
  toTimeseries,
} from "../src/index";
import { writeDataQuery } from "../src/model/entityQuery";

const id = (entityType: string) => ({ entityType, id: "1" });
/**
 * Both settings objects are parameters because the cases differ in them: one has transport
 * settings without a type, another has a wrong tenant id.
 */
const device = (configuration: object, transportConfiguration: object) => ({
  tenantId: id("TENANT"),
  name: "Pump",
  type: "pump",
  deviceProfileId: id("DEVICE_PROFILE"),
  deviceData: { configuration, transportConfiguration },
});
const notification = {
  requestId: id("NOTIFICATION_REQUEST"),
  recipientId: id("USER"),
  subject: "",
  text: "",
  type: "ALARM",
  status: "SENT",
};
const auditLog = {
  id: { id: "1" },
  tenantId: id("TENANT"),
  entityId: id("DEVICE"),
  userId: id("USER"),
  userName: "a",
  actionType: "login",
  actionData: {},
  actionStatus: "SUCCESS",
};
const value = { ts: 1, value: "a" };

// The readers take different parameter types. A parameter of type never lets them share one table,
// and it is why the source is cast when it is passed in.
test.each<[string, (source: never) => unknown, unknown, object]>([
  [
    "names in any case",
    readEntityData,
    { entityId: id("device"), latest: { entity_field: { name: value } } },
    {
      entityId: id("DEVICE"),
      latest: { ENTITY_FIELD: { name: value } },
      timeseries: {},
      aggLatest: {},
    },
  ],
  [
    "transport settings as they came",
    readDevice,
    device({ type: "DEFAULT", a: 1 }, { type: "mqtt", qos: 1 }),
    {
      deviceData: { configuration: { type: "DEFAULT" }, transportConfiguration: { type: "mqtt", qos: 1 } },
    },
  ],
  [
    "a dashboard of nobody",
    readDashboardInfo,
    { tenantId: id("TENANT"), title: "A", image: null },
    {
      tenantId: id("TENANT"),
      title: "A",
      assignedCustomers: [],
    },
  ],
  [
    "a notification of a new kind",
    readPushNotification,
    { ...notification, type: "NEWS" },
    { type: "UNKNOWN" },
  ],
  ["an audit entry", readAuditLog, auditLog, { id: { id: "1" }, actionType: "LOGIN" }],
])("reads %s", (_, read, source, expected) => {
  // Compares just the fields named in the case, so a reader may return more than is listed here.
  expect(read(source as never)).toMatchObject(expected);
});

// The last column is a fragment of the message, since toThrow with a string looks for a substring.
test.each<[string, (source: never) => unknown, unknown, string]>([
  [
    "an unknown kind of key",
    readEntityData,
    { entityId: id("DEVICE"), latest: { MOOD: {} } },
    "at latest: one of",
  ],
  ["a transport without a type", readDevice, device({ type: "DEFAULT" }, {}), "Missing type!"],
  [
    "another entity's id",
    readDevice,
    { ...device({}, {}), tenantId: id("USER") },
    "TENANT id expected, not USER",
  ],
  ["an unknown status", readPushNotification, { ...notification, status: "LOST" }, "at status"],
  ["an unknown action", readAuditLog, { ...auditLog, actionType: "DREAMT" }, "at actionType"],
  [
    "an attribute without a value",
    toAttributes,
    [{ key: "a", lastUpdateTs: 1, value: null }],
    "parse value: null",
  ],
])("refuses %s", (_, read, source, message) => {
  expect(() => read(source as never)).toThrow(message);
});

test("points without a value are left out, the others keep their type", () => {
  // The index serves as the time stamp: null gets 0 and is dropped, so the first entry expected is
  // a1 with 21.5.
  const points = [null, 21.5, true, "on", { a: [1] }].map((value, ts) => ({ ts, value }));
  const entries = toTimeseries({ a: points, b: [{ ts: 9, value: 3 }] });
  expect(entries.map((entry) => `${entry.key}${entry.ts} ${getValueAsString(entry)}`)).toEqual([
    "a1 21.5",
    "a2 true",
    "a3 on",
    'a4 {"a":[1]}',
    "b9 3",
  ]);
  // Input that is missing altogether is refused, unlike a single point without a value, which
  // toTimeseries skips.
  for (const read of [toTimeseries, toAttributes]) expect(() => read(undefined)).toThrow("expected");
});

// Frames come in two shapes, told apart by subscriptionId and cmdUpdateType. A point [5, "x"]
// becomes an object with ts and value, data that is null becomes an empty object, and count_data
// is read as COUNT_DATA.
test.each<[string, object]>([
  [
    '{"subscriptionId": 4, "data": {"a": [[5, "x"], [6, null]]}}',
    { data: { a: [{ ts: 5, value: "x" }, { ts: 6 }] } },
  ],
  ['{"subscriptionId": 4, "errorCode": 2, "errorMsg": "No", "data": null}', { errorMsg: "No", data: {} }],
  ['{"cmdUpdateType": "count_data", "cmdId": 1, "count": 7}', { cmdUpdateType: "COUNT_DATA", count: 7 }],
  ['{"cmdUpdateType": "ENTITY_DATA", "cmdId": 1, "update": []}', { cmdId: 1, update: [] }],
])("reads the frame %s", (frame, expected) => {
  expect(parseWebsocketDataMessage(frame)).toMatchObject(expected);
});

// The first frame has neither subscriptionId nor cmdUpdateType, so its shape can't be told. The
// second has the number 1 where a point's value must be text, and the message leads to that very
// point.
test.each([
  ['{"errorCode": 0}', "Unexpected type of websocket data"],
  ['{"subscriptionId": 4, "data": {"a": [[5, 1]]}}', "at data.a.[0]"],
  ['{"cmdUpdateType": "WEATHER", "cmdId": 1}', "one of"],
  ["[]", "object expected"],
  ['{"subscriptionId": 4, "da', "JSON"],
])("refuses the frame %s", (frame, message) => {
  expect(() => parseWebsocketDataMessage(frame)).toThrow(message);
});

test("a query is sent with all its lists", () => {
  const query = {
    entityFilter: entityTypeFilter("DEVICE"),
    pageLink: { pageSize: 20, page: 0, textSearch: "" },
    entityFields: [],
  };
  // toEqual rejects additional fields, so this pins the whole query: the two lists that the caller
  // left out are sent empty, and dynamic is sent as false.
  expect(writeDataQuery(query)).toEqual({
    entityFilter: { type: "entityType", entityType: "DEVICE" },
    keyFilters: [],
    pageLink: { pageSize: 20, page: 0, textSearch: "", dynamic: false },
    entityFields: [],
    latestValues: [],
  });
});
