import type { TelemetrySubscriber } from "@kestrin/client";
import { describe, expect, test, vi } from "vitest";
import { LiveValues } from "@/utils/services/live/LiveValues";
import { widgetOf } from "../testing";
import { AppLive } from "./AppLive";

const bind = { deviceId: "d", channel: "do1", rpc: "setOutput", index: 1 };
const pump = widgetOf("switch", { bind });

/** A page whose server answers each command when, and as, the test says. */
const start = (getTimeseries = vi.fn()) => {
  const subscribed = new Set<TelemetrySubscriber>();
  const subscribe = vi.fn((subscriber: TelemetrySubscriber) => {
    subscribed.add(subscriber);
    return () => void subscribed.delete(subscriber);
  });
  const calls: { body: unknown; resolve: (reply: unknown) => void; reject: (error: Error) => void }[] = [];
  const handleTwoWayDeviceRPCRequest = (_: string, body: unknown) =>
    new Promise((resolve, reject) => calls.push({ body, resolve, reject }));
  const client = {
    getDeviceService: () => ({ handleTwoWayDeviceRPCRequest }),
    getAttributeService: () => ({ getTimeseries }),
  };
  const live = new AppLive({ values: new LiveValues(subscribe), client: client as never });
  const followed = () =>
    [...subscribed].flatMap(({ type, entityId, keys }) =>
      keys.map((key) => `${type[0]} ${entityId.id}:${key}`),
    );
  return { live, calls, subscribe, subscribed, followed, shown: () => live.reading("d:do1")?.value };
};

/** What tiles listen to in one go is asked for together. */
const asked = () => Promise.resolve();

describe("following", () => {
  test("a hearer gets every value of a burst in order, while tiles draw only the last", async () => {
    const { live, subscribed, shown } = start();
    const [heard, drawn]: [unknown[], unknown[]] = [[], []];
    live.follow([pump]);
    live.hearEach("d:do1", ({ value }) => heard.push(value));
    live.listen("d:do1", () => drawn.push(shown()));
    await asked();
    const data = { do1: [3, 2, 1].map((ts) => ({ ts, value: String(ts) })) };
    for (const subscriber of subscribed) subscriber.onData?.({ data } as never);
    expect(heard).toEqual([1, 2, 3]);
    await expect.poll(() => drawn).toEqual([3]);
  });

  test("covers all that tiles read, and leaves what goes on as it is", async () => {
    const { live, subscribe, followed } = start();
    const opts = {
      series: [
        { deviceId: "d", channel: "series" },
        { deviceId: "var:room", channel: "unbound" },
      ],
      rows: [{ deviceId: "d", channel: "row", source: "attribute" }],
      pins: [{ bind: { deviceId: "d", channel: "pin" } }],
      positionChannel: "position",
      currentChannel: "current",
      currentDeviceId: "e",
    };
    live.follow([pump, widgetOf("cover", { bind, opts })]);
    await asked();
    expect(followed().toSorted().join(", ")).toBe(
      "A d:active, A d:lastActivityTime, A d:row, A e:active, A e:lastActivityTime, " +
        "T d:do1, T d:pin, T d:position, T d:series, T e:current",
    );
    expect(subscribe).toHaveBeenCalledTimes(4);
    live.follow([pump]);
    await asked();
    expect(followed()).toHaveLength(3);
    live.dispose();
    expect(followed()).toEqual([]);
  });

  test("a reading is read from its text, and told only to those who show it", async () => {
    const { live, subscribed, shown } = start();
    const [own, other] = [vi.fn(), vi.fn()];
    live.follow([pump]);
    live.listen("d:do1", own);
    live.listen("d:do2", other);
    await asked();
    for (const subscriber of subscribed)
      subscriber.onData?.({ data: { do1: [{ ts: 5, value: "true" }] } } as never);
    await expect.poll(shown).toBe(true);
    live.put("d:do1", false, 4);
    expect([shown(), live.newest, own.mock.calls.length, other.mock.calls.length]).toEqual([true, 5, 1, 0]);
  });

  test("a pause holds readings back, but not a first one or what people switch", () => {
    const { live, shown } = start();
    live.pause(true);
    live.put("d:t", 1, 1);
    live.put("d:t", 2, 2);
    void live.send(pump, { value: true });
    expect([live.reading("d:t")?.value, shown()]).toEqual([1, true]);
    live.pause(false);
    expect(live.reading("d:t")?.value).toBe(2);
  });
});

describe("a command", () => {
  test("shows at once, then as the device answered, until the device reports", async () => {
    const { live, calls, shown } = start();
    live.put("d:do1", 0, 1);
    const sent = live.send(pump, { index: 1, value: 70 });
    expect(live.reading("d:do1")).toEqual({ value: 70, ts: 0 });
    expect(calls[0]?.body).toEqual({ method: "setOutput", params: { index: 1, value: 70 }, timeout: 6000 });
    calls[0]?.resolve({ value: 60 });
    expect([await sent, shown()]).toEqual([true, 60]);
    // The server's clock is far behind the phone's.
    live.put("d:do1", 0, 2);
    expect(shown()).toBe(0);
  });

  test("that is taken back while the first is under way shows what people wished last", async () => {
    const { live, calls, shown } = start();
    live.put("d:do1", 0, 1);
    const sent = [live.send(pump, 1), live.send(pump, 0)];
    expect(calls).toHaveLength(2);
    // The device reports what the first has done.
    live.put("d:do1", 1, 2);
    expect(shown()).toBe(0);
    for (const { resolve } of calls) resolve({ status: "success" });
    expect([await Promise.all(sent), shown()]).toEqual([[true, true], 0]);
  });

  test.each([{ status: "error", value: 1 }, { status: "locked" }])(
    "that is refused with %j goes back",
    async (reply) => {
      const { live, calls, shown } = start();
      live.put("d:do1", 0, 1);
      const [sent, requested] = [live.send(pump, 1), live.request(pump, 1)];
      for (const { resolve } of calls) resolve(reply);
      expect([await sent, await requested, shown()]).toMatchObject([false, { ok: true, response: reply }, 0]);
    },
  );

  test("that fails takes back neither a newer reading nor another command", async () => {
    const { live, calls, shown } = start();
    live.put("d:do1", 0, 1);
    const sent = [10, 20, 30].map((value) => live.send(pump, value));
    const fail = async (place: number) => {
      calls[place]?.reject(new Error("No answer"));
      await sent[place];
      return shown();
    };
    expect([await fail(0), await fail(2)]).toEqual([30, 20]);
    live.put("d:do1", 5, 2);
    expect(await fail(1)).toBe(5);
  });

  test("holds against a report of the old value, and its late reply not against a new one", async () => {
    const { live, calls, shown } = start();
    live.put("d:do1", 0, 1);
    const sent = live.send(pump, 1);
    live.put("d:do1", 0, 2);
    expect(shown()).toBe(1);
    live.put("d:do1", 1, 3);
    live.put("d:do1", 0, 4);
    calls[0]?.resolve({ value: 1 });
    expect([await sent, shown()]).toEqual([true, 0]);
  });

  test.each(["password", "secureaction"])("of a %s leaves no trace of the secret", async (type) => {
    const { live, calls, shown } = start();
    const sent = live.send(widgetOf(type, { bind }), { value: "4711" });
    expect(shown()).toBeUndefined();
    calls[0]?.resolve({ value: "4711" });
    expect([await sent, shown()]).toEqual([true, undefined]);
  });

  test.each([
    ["switch", { deviceId: "var:room" }],
    ["switch", { rpc: undefined }],
    ["switch", { rpc: "zigbee", index: undefined }],
    ["secureaction", { payloadTemplate: '{"pin": {{value}}' }],
  ])("of a %s with %j is not sent", async (type, change) => {
    const { live, calls } = start();
    expect([await live.send(widgetOf(type, { bind: { ...bind, ...change } }), 1), calls]).toEqual([
      false,
      [],
    ]);
  });

  test("that is answered after the page has closed changes nothing", async () => {
    const { live, calls, shown } = start();
    const sent = live.send(pump, 1);
    live.dispose();
    calls[0]?.resolve({ value: 1 });
    await sent;
    expect(shown()).toBeUndefined();
  });
});

describe("a history", () => {
  test("comes oldest first and scaled, as means beyond an hour", async () => {
    const entries = [
      { ts: 3, value: "30" },
      { ts: 2, value: "n/a" },
      { ts: 1, value: true },
    ];
    const getTimeseries = vi.fn().mockResolvedValue(entries);
    const { live } = start(getTimeseries);
    const { bind: level } = widgetOf("value", {
      bind: { deviceId: "d", channel: "level", scale: 2, offset: 1 },
    });
    expect(await live.history(level, 6)).toEqual([
      [1, 3],
      [3, 61],
    ]);
    await live.history(pump.bind, 24);
    await live.history(level, 1);
    expect(getTimeseries.mock.calls.map((call) => call[2])).toMatchObject([
      { agg: "AVG", interval: 36_000, limit: 600 },
      { agg: "MAX" },
      { limit: 5000 },
    ]);
  });

  test("that can't be read is not an empty one", async () => {
    const { live } = start(vi.fn().mockRejectedValue(new Error("No connection")));
    await expect(live.history(pump.bind, 6)).rejects.toThrow("No connection");
    await expect(live.textHistory(pump.bind, 6)).rejects.toThrow("No connection");
  });
});
