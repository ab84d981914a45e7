/*
 * Runs the client's telemetry service over real WebSockets against one simulator that all the
 * tests share. Before each test a noting socket class takes the global name, so that `sockets` and
 * `sent` fill up with what the service opens and sends, and `warnings` with what it logs. `start`
 * signs in and hands the service's reset to `end`, which `afterEach` calls. Tests then subscribe
 * through `listener` and compare what was heard, in order, with what travelled. The pump keeps its
 * state from test to test, so its first value isn't known beforehand.
 */
import { DEMO_PASSWORD, type RunningSimulator, startSimulator } from "@kestrin/simulator";
import { afterAll, afterEach, beforeAll, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { WebSocket } from "ws";
import { DeviceId, type TelemetrySubscriber } from "../src/index";
import { connect } from "./connect";

/**
 * Only what the tests look at. The cast in `send` checks nothing.
 */
interface Frame {
  cmds: { cmdId: number; keys: string; unsubscribe: boolean }[];
  authCmd?: { cmdId: number; token: string };
}

let simulator: RunningSimulator;
let sockets: WebSocket[];
let sent: Frame[];
let warnings: string[];
/**
 * Does nothing until the first `start`, so that `afterEach` can call it even if signing in failed.
 */
let end = () => {};

/**
 * A working socket that also takes notes. It reads the variables at each call, so a test may put a
 * new array into `sent` halfway.
 */
class NotedSocket extends WebSocket {
  constructor(url: string) {
    super(url);
    sockets.push(this);
  }
  override send(frame: string) {
    // Noted before it goes out: `sent` tells what the service handed over, not what arrived.
    sent.push(JSON.parse(frame) as Frame);
    super.send(frame);
  }
}

beforeAll(async () => {
  simulator = await startSimulator();
});
afterAll(() => simulator.stop());
beforeEach(() => {
  // Regular reports would come between the values that a test counts.
  vi.spyOn(simulator.clock, "every").mockReturnValue(() => {});
  [sockets, sent, warnings] = [[], [], []];
  // Has to be in place before the first subscription, because that is when the service makes its
  // socket.
  vi.stubGlobal("WebSocket", NotedSocket);
  vi.spyOn(console, "warn").mockImplementation((...words) => void warnings.push(words.join(" ")));
});
afterEach(() => {
  // The service is reset first, while the timers and the socket class that it worked with are
  // still there.
  end();
  // The simulator outlives the test, and trouble left behind would strike the next one.
  simulator.trouble.clear();
  vi.useRealTimers();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
});

const start = async () => {
  const connection = connect(simulator.url);
  await connection.signIn();
  const telemetry = connection.client.getTelemetryService();
  // Replaces the function of the test before, so each test ends its own service.
  end = () => telemetry.reset();
  const turnPump = (value: string) =>
    connection.client
      .getDeviceService()
      .handleTwoWayDeviceRPCRequest(pump(), { method: "setOutput", params: { index: 1, value } });
  return { ...connection, telemetry, turnPump };
};
/**
 * A function, because the simulator doesn't exist yet when this module loads.
 */
const pump = () => simulator.world.devices.named("KS1-2001")!.record.id;

/** Subscribes to the pump's switch and records its values. */
const listener = (special: Partial<TelemetrySubscriber> = {}) => {
  // Values and reconnections share one list, so that a test can also check which came first.
  const heard: (string | undefined)[] = [];
  const subscriber: TelemetrySubscriber = {
    entityId: DeviceId(pump()),
    type: "TIMESERIES",
    keys: ["do1"],
    // One message may bring several values or none for the key. All are added in the order of the
    // list.
    onData: ({ data }) => heard.push(...(data["do1"] ?? []).map(({ value }) => value)),
    onReconnect: () => heard.push("reconnect"),
    ...special,
  };
  return { heard, subscriber };
};
/**
 * False as long as there is no socket at all, so waiting for it also proves that one was made.
 */
const isClosed = (socket = sockets[0]) => socket?.readyState === WebSocket.CLOSED;
/**
 * Reopening may take longer than the one second for which `waitFor` tries by default.
 */
const afterReopening = { timeout: 30_000, interval: 20 };
/**
 * Either state of the pump, since earlier tests may have left it on or off.
 */
const aValue = expect.stringMatching(/^[01]$/);

test("current values come first, then every change in its order", async () => {
  const { telemetry, turnPump } = await start();
  const { heard, subscriber } = listener();
  telemetry.subscribe(subscriber);
  await vi.waitFor(() => expect(heard).toHaveLength(1));
  const before = Number(heard[0]);
  // If the pump starts at 0, this is "0", "1", "0", "1", "0": the current value, then four
  // changes.
  const expected = [before, 1 - before, before, 1 - before, before].map(String);
  // One at a time, as requests under way together could arrive in another order.
  for (const value of expected.slice(1)) await turnPump(value);
  await vi.waitFor(() => expect(heard).toEqual(expected));
});

test("attributes arrive like values, and a key without news has an empty list", async () => {
  const { telemetry } = await start();
  const onData = vi.fn<NonNullable<TelemetrySubscriber["onData"]>>();
  telemetry.subscribe({ ...listener().subscriber, type: "ATTRIBUTES", keys: ["active", "none"], onData });
  await vi.waitFor(() => expect(onData).toHaveBeenCalled());
  // The key "none" is there with an empty list, so a subscriber gets an answer even when nothing
  // is known. `startQuiet` relies on that.
  expect(onData.mock.calls[0]![0].data).toEqual({
    active: [{ ts: expect.any(Number), value: "true" }],
    none: [],
  });
});

test("commands wait for the socket and travel ten to a frame, the token with the first", async () => {
  const { client, telemetry } = await start();
  // All 13 subscribe in one go, before the socket can open. The first leaves again, which makes 12
  // commands: ten in one frame and two in the next.
  const [leave] = Array.from({ length: 13 }, (_, at) =>
    telemetry.subscribe(listener({ keys: [`key${at}`] }).subscriber),
  );
  leave!();
  await vi.waitFor(() => expect(sent).toHaveLength(2));
  // key1 has number 1 although it subscribed second: who left before the opening uses up no
  // number.
  expect(sent.map(({ cmds }) => cmds.map(({ cmdId, keys }) => `${cmdId} ${keys}`))).toEqual([
    Array.from({ length: 10 }, (_, at) => `${at + 1} key${at + 1}`),
    ["11 key11", "12 key12"],
  ]);
  expect(sent.map(({ authCmd }) => authCmd?.token)).toEqual([client.getAccessToken(), undefined]);
  expect(sockets).toHaveLength(1);
});

test("a socket that nobody waits for any more closes without a word", async () => {
  const { telemetry } = await start();
  // The second pair of brackets ends the subscription at once, while the socket is still
  // connecting.
  telemetry.subscribe(listener().subscriber)();
  await vi.waitFor(() => expect(isClosed()).toBe(true));
  expect(sent).toEqual([]);
});

test("after a drop those who stayed hear of it and get current values", async () => {
  const { telemetry } = await start();
  const [leaving, staying, late] = [listener(), listener(), listener()];
  const leave = telemetry.subscribe(leaving.subscriber);
  telemetry.subscribe(staying.subscriber);
  await vi.waitFor(() => expect([...leaving.heard, ...staying.heard]).toHaveLength(2));

  // From here on only the frames after the drop count.
  sent = [];
  // Not a moment later: the next socket may open at once.
  sockets[0]!.addEventListener("close", leave);
  simulator.trouble.dropSockets();
  // Three entries: the value from before, "reconnect", and the current value from the new socket.
  await vi.waitFor(() => expect(staying.heard).toHaveLength(3), afterReopening);
  telemetry.subscribe(late.subscriber);
  await vi.waitFor(() => expect(late.heard).toHaveLength(1));

  expect(staying.heard).toEqual([aValue, "reconnect", aValue]);
  expect(leaving.heard).toEqual([aValue]);
  expect(late.heard).toEqual([aValue]);
  // The remaining subscription now has the number of the one that ended: ending that again must not end this one.
  leave();
  // Numbers start at 1 again on the new socket: `staying` has 1, which was `leaving`'s before, and
  // `late` has 2. A third command here would be an unsubscription sent by mistake.
  expect(sent.flatMap(({ cmds }) => cmds)).toMatchObject([
    { cmdId: 1, unsubscribe: false },
    { cmdId: 2, unsubscribe: false },
  ]);
});

test("a refused subscription is logged, its subscriber hears of it, and the socket lives on", async () => {
  const { telemetry } = await start();
  const { heard, subscriber } = listener();
  const onRefused = vi.fn<() => void>();
  telemetry.subscribe({ ...subscriber, entityId: DeviceId("unknown"), onRefused });
  await vi.waitFor(() => expect(warnings).toEqual(["Device with requested id wasn't found!"]));
  expect(onRefused).toHaveBeenCalledOnce();
  expect(heard).toEqual([]);
  // A proper subscription afterwards shows that the same socket still serves others.
  telemetry.subscribe(subscriber);
  await vi.waitFor(() => expect(heard).toEqual([aValue]));
  expect(sockets).toHaveLength(1);
});

test("the value in half a frame is asked for again, but not in a storm", async () => {
  const { telemetry } = await start();
  // `Date` stays real, so the token doesn't age. While timers are faked, `waitFor` itself moves
  // them on a little at each check.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "performance"] });
  const { heard, subscriber } = listener({ type: "ATTRIBUTES", keys: ["active"] });
  const onData = vi.fn<() => void>();
  simulator.trouble.frames("half");
  telemetry.subscribe({ ...subscriber, onData });
  // One warning for each broken frame: the first socket's and that of the socket which replaced it
  // at once.
  await vi.waitFor(() => expect(warnings).toHaveLength(2));
  expect(warnings[0]).toContain("Failed to process websocket");
  vi.advanceTimersByTime(1_000);
  // Another second brings no third socket, so the service now pauses between attempts.
  expect(sockets).toHaveLength(2);

  simulator.trouble.clear();
  vi.advanceTimersByTime(9_000);
  await vi.waitFor(() => expect(onData).toHaveBeenCalled());
  // One for each of the two later sockets. No values appear, because `onData` was replaced.
  expect(heard).toEqual(["reconnect", "reconnect"]);
});

/** Subscribes to something that doesn't change, with a clock that the test moves. */
const startQuiet = async () => {
  // Signing in comes first, while the timers are still real.
  const started = await start();
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "performance"] });
  const onData = vi.fn<() => void>();
  started.telemetry.subscribe(listener({ type: "ATTRIBUTES", keys: ["none"], onData }).subscriber);
  // This first, empty answer is the baseline: any further call means that the service subscribed
  // anew.
  await vi.waitFor(() => expect(onData).toHaveBeenCalledOnce());
  return { ...started, onData };
};

test("a socket that went silent is given up after 45 seconds", async () => {
  const { onData } = await startQuiet();
  simulator.trouble.frames("silent");
  vi.advanceTimersByTime(45_000);
  // No waiting here: the replacement is made within the timer's own call.
  expect(sockets).toHaveLength(2);
  simulator.trouble.clear();
  await vi.waitFor(() => expect(onData).toHaveBeenCalledTimes(2));
});

test("a quiet socket that answers stays, and its subscribers notice nothing", async () => {
  const { onData } = await startQuiet();
  // The subscription was one frame. Each 30 seconds add two, a question and its withdrawal, which
  // makes 3 and then 5. Two steps instead of one of 60 seconds let the answer arrive before the 45
  // seconds are over.
  for (const frames of [3, 5]) {
    vi.advanceTimersByTime(30_000);
    await vi.waitFor(() => expect(sent).toHaveLength(frames));
  }
  const commands = sent.flatMap(({ cmds }) =>
    cmds.map(({ cmdId, unsubscribe }) => `${cmdId} ${unsubscribe}`),
  );
  // 1 is the subscriber's own. 2 and 3 are the service's questions, each withdrawn under its
  // number.
  expect(commands).toEqual(["1 false", "2 false", "2 true", "3 false", "3 true"]);
  expect(sockets).toHaveLength(1);
  expect(onData).toHaveBeenCalledOnce();
});

test("subscribers stay while the server can't tell its version", async () => {
  const { client, telemetry, turnPump } = await start();
  const { heard, subscriber } = listener();
  // Without a known start, "1" could already be heard as the current value, and the last check
  // would prove nothing.
  await turnPump("0");
  telemetry.subscribe(subscriber);
  await vi.waitFor(() => expect(heard).toContain("0"));
  simulator.trouble.requests({ path: "/api/system/info", status: 500 });
  await expect(client.init()).rejects.toMatchObject({ status: 500 });
  await turnPump("1");
  await vi.waitFor(() => expect(heard).toContain("1"));
});

test("after a change of password the values come on a socket with the new token", async () => {
  const { client, telemetry } = await start();
  // Registered before the change, so the old password returns even if the test fails. The other
  // tests sign in with it.
  onTestFinished(() => simulator.reset());
  const { heard, subscriber } = listener();
  telemetry.subscribe(subscriber);
  await vi.waitFor(() => expect(heard).not.toEqual([]));
  await client.changePassword(DEMO_PASSWORD, "Another-password-7");
  // Only the end of the list counts, as more values may have come before.
  await vi.waitFor(() => expect(heard.slice(-2)).toEqual(["reconnect", aValue]));
  expect(sent.at(-1)?.authCmd?.token).toBe(client.getAccessToken());
  // This is the first socket, the one with the old token.
  await vi.waitFor(() => expect(isClosed()).toBe(true));
});

test("an expired token is renewed first, as soon as the network allows", async () => {
  const { telemetry, timesSent } = await start();
  vi.useFakeTimers({ toFake: ["Date"] });
  // 9001 seconds ahead, which is one second more than two and a half hours. Only `Date` is faked,
  // so the service's pauses pass in real time.
  vi.setSystemTime(Date.now() + 9_001_000);
  simulator.trouble.requests({ path: "/api/auth/token", drop: true, times: 1 });
  const { heard, subscriber } = listener();
  telemetry.subscribe(subscriber);
  await vi.waitFor(() => expect(heard).toEqual([aValue]), afterReopening);
  // The dropped request and the one that succeeded. No socket was opened in between, as the next
  // line shows.
  expect(timesSent("/api/auth/token")).toBe(2);
  expect(sockets).toHaveLength(1);
});

test("an idle socket closes 90 seconds after the first frame that nobody wanted", async () => {
  const { telemetry } = await start();
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout", "performance"] });
  const leave = telemetry.subscribe(listener().subscriber);
  const unwanted = vi.fn<() => void>();
  // `subscribe` has made the socket by the time it returns. Leaving at its opening, not earlier,
  // lets the command go out first, hence one subscription and one withdrawal below.
  sockets[0]!.addEventListener("open", leave);
  sockets[0]!.addEventListener("message", unwanted);
  await vi.waitFor(() => expect(unwanted).toHaveBeenCalled());
  // 85 seconds and then 5 more make the 90, so the socket is checked shortly before its end and
  // after it.
  vi.advanceTimersByTime(85_000);
  expect(sockets[0]!.readyState).toBe(WebSocket.OPEN);
  vi.advanceTimersByTime(5_000);
  await vi.waitFor(() => expect(isClosed()).toBe(true));
  expect(sent.flatMap(({ cmds }) => cmds.map(({ unsubscribe }) => unsubscribe))).toEqual([false, true]);
});

test("a resting connection opens for nobody, and then brings everybody's current values", async () => {
  const { telemetry } = await start();
  const [early, late] = [listener(), listener()];
  telemetry.subscribe(early.subscriber);
  await vi.waitFor(() => expect(early.heard).toHaveLength(1));
  telemetry.rest();
  await vi.waitFor(() => expect(isClosed()).toBe(true));
  telemetry.subscribe(late.subscriber);
  // Can be checked at once, since `subscribe` would otherwise have made a socket before returning.
  expect(sockets).toHaveLength(1);

  telemetry.reconnect();
  // `early` has its old value, "reconnect" and a new value. `late` never had a connection, so it
  // hears only a value.
  await vi.waitFor(() => expect([early.heard.length, late.heard.length]).toEqual([3, 1]), afterReopening);
  expect(early.heard).toEqual([aValue, "reconnect", aValue]);
});
