/*
 * Checks the simulated devices from outside, over HTTP and a telemetry websocket, and in places
 * directly through the simulator's world. Most tests sign in, send a command or query, and compare
 * the answer with the demo fleet, so its names, ranges and sites matter here. Time passes by
 * advancing the simulator's clock, while polling waits for messages that arrive on the socket.
 */
import { once } from "node:events";
import { afterEach, expect, test } from "vitest";
import { WebSocket } from "ws";
import { simulatorForTests } from "../../testing";

const at = simulatorForTests();
const idOf = (name: string) => at.simulator.world.devices.named(name)!.record.id;
const tokenOf = async (name: "demo" | "admin" = "demo") => (await at.signIn(name)).body.token;

const HOUR = 3_600_000;
const open: WebSocket[] = [];
// Emptying the list while closing keeps a socket from being closed again after the next test.
afterEach(() => open.splice(0).forEach((socket) => socket.terminate()));

interface Update {
  subscriptionId: number;
  errorCode: number;
  data: Record<string, [number, string][]>;
}

/** A telemetry websocket that collects what arrives. */
async function listen(token: string, ...cmds: object[]) {
  // Replaces just the first "http", so an https address would become wss.
  const socket = new WebSocket(`${at.simulator.url.replace("http", "ws")}/api/ws`);
  open.push(socket);
  const updates: Update[] = [];
  // Attached before the socket opens, so that no early message is lost.
  socket.on("message", (frame: Buffer) => updates.push(JSON.parse(frame.toString()) as Update));
  await once(socket, "open");
  // Sent only once the socket is open, as ws throws on sending while it connects. The login
  // travels in the same message as the subscriptions.
  socket.send(JSON.stringify({ cmds, authCmd: { cmdId: 0, type: "AUTH", token } }));
  // Looks from the newest update back to one that carries the key and takes the value of its first
  // pair of time and value. It is undefined until such an update has arrived, which is why callers
  // poll.
  const valueOf = (key: string) => updates.findLast(({ data }) => data[key])?.data[key]?.[0]?.[1];
  return { socket, updates, valueOf };
}

const follow = (cmdId: number, deviceName: string, keys: string, type = "TIMESERIES") => ({
  cmdId,
  type,
  keys,
  entityType: "DEVICE",
  entityId: idOf(deviceName),
  unsubscribe: false,
});

/**
 * The two-way call brings back the device's own reply; the timeout is in milliseconds.
 */
const call = (token: string, device: string, method: string, params: object, timeout = 5000) =>
  at.post(`/api/plugins/rpc/twoway/${idOf(device)}`, { method, params, timeout }, token);

test("a switched output arrives on the websocket, and with it what its load draws", async () => {
  const token = await tokenOf();
  const { valueOf } = await listen(token, follow(1, "KC8-1001", "do7,addon1_power"));
  // Waiting for the first value makes sure that the power read next is a real number from before
  // the switch.
  await expect.poll(() => valueOf("do7")).toBe("0");
  const before = Number(valueOf("addon1_power"));

  expect(await call(token, "KC8-1001", "setOutput", { index: 7, value: 1 })).toMatchObject({
    status: 200,
    body: { status: "success" },
  });
  await expect.poll(() => valueOf("do7")).toBe("1");
  expect(Number(valueOf("addon1_power")) - before).toBeGreaterThan(250);
});

test("a subscription that was ended hears no more", async () => {
  const token = await tokenOf();
  const { updates, socket } = await listen(token, follow(1, "KC8-1001", "do7"));
  // What a later command answers shows that the earlier one was obeyed.
  const order = (...cmds: object[]) => socket.send(JSON.stringify({ cmds }));
  const answerTo = (id: number) =>
    expect.poll(() => updates.some(({ subscriptionId }) => subscriptionId === id)).toBe(true);
  order({ ...follow(1, "KC8-1001", "do7"), unsubscribe: true }, follow(2, "KC8-1001", "do1"));
  await answerTo(2);
  // Waits for any update under this subscription, its first values included.
  const heard = () => updates.filter(({ subscriptionId }) => subscriptionId === 1).length;
  const before = heard();
  await call(token, "KC8-1001", "setOutput", { index: 7, value: 0 });
  order(follow(3, "KC8-1001", "do1"));
  await answerTo(3);
  // The answer to subscription 3, ordered after the switch, marks the moment by which a stray
  // update for 1 would have been counted.
  expect(heard()).toBe(before);
});

test("readings go on with time, and a device that goes away is told as an attribute", async () => {
  const { updates, valueOf } = await listen(
    await tokenOf(),
    follow(1, "KT1-4001", "temperature"),
    follow(2, "KT1-4001", "active", "ATTRIBUTES"),
  );
  await expect.poll(() => valueOf("active")).toBe("true");
  at.simulator.clock.advance(60_000);
  // With a report every 10 seconds, a minute brings six; the value sent on subscribing makes
  // seven.
  await expect.poll(() => updates.filter(({ data }) => data.temperature).length).toBeGreaterThanOrEqual(7);

  // Disconnecting sets the active attribute to false, and the second subscription carries that to
  // the socket.
  at.simulator.world.devices.named("KT1-4001")!.disconnect();
  await expect.poll(() => valueOf("active")).toBe("false");
});

test("the websocket closes on a wrong token, and refuses another site's device", async () => {
  const { socket } = await listen("wrong");
  // In the websocket standard, 1008 is the close code for a policy violation.
  expect((await once(socket, "close"))[0]).toBe(1008);

  // This controller stands in the hill warehouse, outside what the demo account may see. The
  // refusal is an update with an error code and no data, and the socket stays in use.
  const { updates } = await listen(await tokenOf(), follow(4, "KC8-1002", "do1"));
  await expect.poll(() => updates).toMatchObject([{ subscriptionId: 4, errorCode: 2, data: {} }]);
});

test("a silent device times out, and one that is away is refused at once", async () => {
  const token = await tokenOf();
  // A silenced device still counts as connected, so the call waits out its 50 milliseconds and
  // ends with 408. The freezer fan has been disconnected for three days, so its call fails with
  // 409 without waiting.
  at.simulator.trouble.silenceDevice(idOf("KS1-2001"));
  const reply = call(token, "KS1-2001", "getAllOutputs", {}, 50);
  expect(await reply).toMatchObject({ status: 408 });
  expect(await call(token, "KS1-2002", "getAllOutputs", {})).toMatchObject({ status: 409 });
});

test("history has the points of the asked-for time, plain and combined", async () => {
  const token = await tokenOf();
  const now = at.simulator.clock.now();
  const read = async (device: string, query: string) => {
    const path = `/api/plugins/telemetry/DEVICE/${idOf(device)}/values/timeseries`;
    const { body } = await at.get(`${path}?useStrictDataTypes=true&${query}`, token);
    return body as unknown as Record<string, { ts: number; value: number }[]>;
  };

  const day = `startTs=${now - 24 * HOUR}&endTs=${now}`;
  const { temperature: newest = [] } = await read("KT1-4001", `keys=temperature&${day}&limit=3&orderBy=DESC`);
  // Measures the distance back from the newest point: three reports, 10 seconds apart.
  expect(newest.map(({ ts }) => newest[0]!.ts - ts)).toEqual([0, 10_000, 20_000]);

  const hourly = (agg: string) =>
    read("KT1-4001", `keys=temperature&${day}&interval=${HOUR}&agg=${agg}&orderBy=ASC`);
  const [low, mean, high] = await Promise.all([hourly("MIN"), hourly("AVG"), hourly("MAX")]);
  // A day in steps of an hour gives one point per step.
  expect(mean.temperature).toHaveLength(24);
  mean.temperature!.forEach(({ ts, value: exact }, hour) => {
    // The mean of equal readings may lie beside them by its last digit.
    const value = Number(exact.toFixed(9));
    // A combined point is stamped with the middle of its interval: the first covers 24 to 23 hours
    // ago and stands at 23.5.
    expect(ts).toBe(now - 24 * HOUR + (hour + 0.5) * HOUR);
    expect(value).toBeGreaterThanOrEqual(low.temperature![hour]!.value);
    expect(value).toBeLessThanOrEqual(high.temperature![hour]!.value);
  });

  // Lost three days ago: nothing since, but something before.
  expect(await read("KS1-2002", `keys=do1&${day}&limit=10`)).toEqual({});
  // Reaches back 96 hours, a day beyond the loss 72 hours ago, so there is something to find.
  const before = await read("KS1-2002", `keys=do1&startTs=${now - 96 * HOUR}&endTs=${now}&limit=1`);
  // The last report came at or shortly before the 72 hours; 71 leaves room for that.
  expect(now - before.do1![0]!.ts).toBeGreaterThan(71 * HOUR);
});

test("an energy meter counts what its load draws", async () => {
  const token = await tokenOf();
  const { signals } = at.simulator.world.devices.named("KS1-2001")!;
  await call(token, "KS1-2001", "setOutput", { index: 1, value: 1 });
  const start = at.simulator.clock.now();
  // A signal can be asked for a later time, so ten hours are measured without moving the clock.
  const energy = (time: number) => Number(signals.get("addon1_energy")!.at(time));
  // One decimal place tolerates a difference of less than 0.05.
  expect(energy(start + 10 * HOUR) - energy(start)).toBeCloseTo(3.406, 1);
});

/**
 * Fields of the query replace the defaults whole: one that gives a pageLink must name its page
 * size too. The names come back in the order of the answer.
 */
const ask = async (token: string, query: object) => {
  const { body } = await at.post(
    "/api/entitiesQuery/find",
    {
      entityFilter: { type: "entityType", entityType: "DEVICE" },
      pageLink: { pageSize: 50, page: 0 },
      entityFields: [
        { type: "ENTITY_FIELD", key: "name" },
        { type: "ENTITY_FIELD", key: "label" },
      ],
      ...query,
    },
    token,
  );
  const page = body as unknown as {
    data: { latest: { ENTITY_FIELD: { name: { value: string } } } }[];
    totalElements: number;
    hasNext: boolean;
  };
  return { ...page, names: page.data.map(({ latest }) => latest.ENTITY_FIELD.name.value) };
};

/**
 * Builds one key filter; the kind serves both as the type of the value and as that of the
 * predicate.
 */
const condition = (type: string, key: string, kind: string, operation: string, defaultValue: unknown) => ({
  key: { type, key },
  valueType: kind,
  predicate: { type: kind, operation, value: { defaultValue } },
});

// The last case searches in capitals for the label "Boiler pump", so the search has to ignore
// case.
test.each([
  [
    "offline ones",
    { keyFilters: [condition("ATTRIBUTE", "active", "BOOLEAN", "EQUAL", false)] },
    ["KS1-2002", "Van 5 Spares", "Van 7 Just delivered"],
  ],
  [
    "cold rooms",
    { keyFilters: [condition("TIME_SERIES", "temperature", "NUMERIC", "LESS", 10)] },
    ["KT1-4001"],
  ],
  [
    "names that end so",
    { keyFilters: [condition("ENTITY_FIELD", "name", "STRING", "ENDS_WITH", "5001")] },
    ["KM3-5001"],
  ],
  [
    "a type",
    { entityFilter: { type: "deviceType", deviceTypes: ["KESTRIN-L1"], deviceNameFilter: "" } },
    ["KL1-3001"],
  ],
  ["a searched label", { pageLink: { pageSize: 5, page: 0, textSearch: "PUMP" } }, ["KS1-2001"]],
])("entity queries find %s", async (_, query, names) => {
  // Compares the complete list in order, so another matching device in the fleet changes the
  // expected names.
  expect((await ask(await tokenOf(), query)).names).toEqual(names);
});

test("entity queries sort before they page, and show each account its own devices", async () => {
  const link = (page: number) => ({
    pageLink: {
      pageSize: 20,
      page,
      sortOrder: { key: { type: "ENTITY_FIELD", key: "name" }, direction: "DESC" },
    },
  });
  const token = await tokenOf();
  const first = await ask(token, link(0));
  const second = await ask(token, link(1));
  const names = [...first.names, ...second.names];
  // Checks the order across both pages; sorting each page by itself would not pass.
  expect(names).toEqual(names.toSorted().reverse());
  // The account must see more than 20 devices and at most 40 for two pages to hold them all.
  expect(first).toMatchObject({ totalElements: names.length, hasNext: true });
  expect(second).toMatchObject({ hasNext: false });
  const ofCompany = await ask(await tokenOf("admin"), link(0));
  expect(ofCompany.totalElements).toBeGreaterThan(names.length);
});

test("a device takes new firmware and reports it after its restart", async () => {
  const token = await tokenOf("admin");
  const device = at.simulator.world.devices.named("KC8-1001")!;
  // Reads what the device last reported about itself, not what it is running at the moment.
  const firmware = () => (device.attributes.get("device_info")!.value as { firmware: string }).firmware;
  const url = `http://platform/api/v1/${device.record.accessToken}/firmware?title=KESTRIN-C8&version=2.5.0`;
  // First an address with another token, then one with a version that the platform doesn't have.
  // Neither may be accepted, or the update below would start from a changed device.
  for (const wrong of [url.replace(device.record.accessToken, "other"), url.replace("2.5.0", "9.9.9")])
    expect(await device.call("ota", { url: wrong }, 1000)).not.toMatchObject({ status: "success" });
  await at.post(`/api/plugins/rpc/oneway/${device.record.id}`, { method: "ota", params: { url } }, token);
  at.simulator.clock.advance(21_000);
  // After 21 seconds it is away for its restart. A device reports its details only while
  // connected, so the old version still stands.
  expect([device.active, firmware()]).toEqual([false, "2.4.1"]);
  at.simulator.clock.advance(10_000);
  // Ten seconds later it has reconnected, and that announces the new version.
  expect([device.active, firmware()]).toEqual([true, "2.5.0"]);
});
