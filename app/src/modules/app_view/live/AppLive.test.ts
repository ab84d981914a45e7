/*
 * Checks how live values reach tiles and how histories are read, with a fed source of values and a
 * faked time series client in place of a server. The tests of live values follow some widgets,
 * feed values and then look at the readings. Changes reach tiles later and not at once, which is
 * why many expectations poll.
 */
import { describe, expect, test, vi } from "vitest";
import { fedValues, widgetOf } from "../testing";
import { AppLive } from "./AppLive";

const bind = { deviceId: "d", channel: "do1", rpc: "setOutput", index: 1 };
const pump = widgetOf("switch", { bind });

/**
 * Builds one `AppLive` on values that a test feeds through `put`. `followed` lists what is
 * subscribed as the first letter of the type, the device and the key, and `shown` is the present
 * value of the pump's channel.
 */
const start = (getTimeseries = vi.fn()) => {
  const { values, subscribed, put } = fedValues();
  const client = { getAttributeService: () => ({ getTimeseries }) };
  const live = new AppLive({ values, client: client as never });
  const followed = () =>
    [...subscribed].flatMap(({ type, entityId, keys }) =>
      keys.map((key) => `${type[0]} ${entityId.id}:${key}`),
    );
  return { live, values, subscribed, put, followed, shown: () => live.reading("d:do1")?.value };
};

/** Tiles' subscriptions from the same task are sent together. */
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
    // The burst arrives newest first, but the hearer gets it ordered by time. The listener runs
    // once, after all three, so it reads only 3.
    for (const subscriber of subscribed) subscriber.onData?.({ data } as never);
    expect(heard).toEqual([1, 2, 3]);
    await expect.poll(() => drawn).toEqual([3]);
  });

  test("covers all that tiles read, and leaves what goes on as it is", async () => {
    const { live, subscribed, followed } = start();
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
    // The series on `var:room` is absent, as nothing binds that variable here. The activity keys
    // are followed for both devices, since `currentDeviceId` brings in `e`.
    expect(followed().toSorted().join(", ")).toBe(
      "A d:active, A d:lastActivityTime, A d:row, A e:active, A e:lastActivityTime, " +
        "T d:do1, T d:pin, T d:position, T d:series, T e:current",
    );
    // One subscription for each pair of type and device: attributes and time series, of `d` and of
    // `e`.
    expect(subscribed.size).toBe(4);
    live.follow([pump]);
    await asked();
    expect(followed()).toHaveLength(3);
    live.follow([]);
    // Dropping everything takes effect at once, without waiting for the joint task.
    expect(followed()).toEqual([]);
  });

  test.each(["nan", ""])(
    "what says %j has no reading, so that no tile calls it off or closed",
    async (said) => {
      const { live, put, shown } = start();
      live.follow([pump]);
      await asked();
      put("d:do1", 1, 1);
      await expect.poll(shown).toBe(1);
      put("d:do1", said, 2);
      await expect.poll(() => live.reading("d:do1")).toBeUndefined();
    },
  );

  test("a pause holds readings back, but not a first one or what people switch", async () => {
    const { live, values, put, shown } = start();
    live.follow([pump, widgetOf("value", { bind: { deviceId: "d", channel: "t" } })]);
    live.pause(true);
    put("d:t", 1, 1);
    await expect.poll(() => live.reading("d:t")?.value).toBe(1);
    put("d:t", 2, 2);
    put("d:do1", 0, 2);
    await expect.poll(shown).toBe(0);
    const wish = values.wish("d", "do1", "true");
    // The 2 that was put during the pause isn't shown. The wish shows at once in spite of the
    // pause, turned from text into a boolean and with time 0.
    expect([live.reading("d:t")?.value, live.reading("d:do1")]).toEqual([1, { value: true, ts: 0 }]);
    wish.undo();
    expect(shown()).toBe(0);
    live.pause(false);
    put("d:t", 3, Date.now() + 365 * 86_400_000);
    await expect.poll(() => live.reading("d:t")?.value).toBe(3);
    // A reading that is dated ahead doesn't count as the newest.
    expect(live.newest).toBe(2);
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
    // True counts as 1 and becomes 1 * 2 + 1 = 3, and 30 becomes 61. What is no number is left out
    // rather than counted as 0.
    expect(await live.history(level, 6)).toEqual([
      [1, 3],
      [3, 61],
    ]);
    await live.history(pump.bind, 24);
    await live.history(level, 1);
    // 6 hours are 21,600,000 ms, which 600 means of 36,000 ms cover. The pump's channel asks for
    // the highest value of each interval instead of the mean.
    expect(getTimeseries.mock.calls.map((call) => call[2])).toMatchObject([
      { agg: "AVG", interval: 36_000, limit: 600 },
      { agg: "MAX" },
      { limit: 5000 },
    ]);
  });

  test("of a device that is hours ahead reaches to its newest reading", async () => {
    const getTimeseries = vi.fn().mockResolvedValue([]);
    const { live, put } = start(getTimeseries);
    live.follow([pump]);
    await asked();
    const ahead = Date.now() + 5.5 * 3_600_000;
    put("d:do1", 1, ahead);
    await expect.poll(() => live.reading("d:do1")?.ts).toBe(ahead);
    await live.history(pump.bind, 6);
    // A range that ended at the present time would leave out the newest values of such a device.
    expect(getTimeseries.mock.lastCall?.[2]).toMatchObject({ endTs: ahead });
  });

  test("that can't be read is not an empty one", async () => {
    const { live } = start(vi.fn().mockRejectedValue(new Error("No connection")));
    await expect(live.history(pump.bind, 6)).rejects.toThrow("No connection");
    await expect(live.textHistory(pump.bind, 6)).rejects.toThrow("No connection");
  });
});
