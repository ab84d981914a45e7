/*
 * Drives LiveValues with a fake connection and fake time, from the subscription to what a view
 * reads. A test listens, waits for `asked` so that the subscription is open, reports readings, and
 * then advances the time so that they are drawn. Without that last step `read` still gives the
 * value drawn before, except for wishes, which show at once. The first report of each subscription
 * counts as stored, so several tests send a second one to stand for real news.
 */
import type { TelemetrySubscriber } from "@kestrin/client";
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { LiveValues, newer, type LiveKey } from "./LiveValues";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/** Keys that a page listens to at once are asked for together, after this. */
const asked = () => Promise.resolve();

const start = () => {
  // Holds the subscriptions that are open now, so its size shows whether any was left over or
  // opened twice.
  const open = new Set<TelemetrySubscriber>();
  const live = new LiveValues((subscriber) => {
    open.add(subscriber);
    return () => void open.delete(subscriber);
  });
  // Reports only under the first key of a subscription, so a test with several keys must listen
  // first to the one it reads.
  const report = (deviceId: string, ts: number, value: string) => {
    for (const subscriber of open)
      if (subscriber.entityId.id === deviceId)
        subscriber.onData?.({ subscriptionId: 1, data: { [subscriber.keys[0] ?? ""]: [{ ts, value }] } });
  };
  return { live, open, report };
};

const power = (deviceId: string): LiveKey => ({ deviceId, type: "TIMESERIES", key: "power" });

test("a burst of readings is told once, and only to those who show the value", async () => {
  const { live, report } = start();
  const [one, two] = [vi.fn(), vi.fn()];
  live.listen(power("1"), one);
  live.listen(power("2"), two);
  await asked();
  for (let ts = 1; ts <= 50; ts++) report("1", ts, String(ts));
  vi.advanceTimersByTime(100);
  expect([one.mock.calls.length, two.mock.calls.length]).toEqual([1, 0]);
  expect(live.read(power("1"))).toEqual({ ts: 50, value: "50" });
  // Reading 20 is older than the 50 already held, so it is dropped and not even drawn.
  report("1", 20, "late");
  vi.advanceTimersByTime(100);
  expect(live.read(power("1"))?.value).toBe("50");
});

test("a device whose clock was a year ahead for one report goes on", async () => {
  const { live, report } = start();
  live.listen(power("1"), vi.fn());
  await asked();
  const [ahead, now] = [Date.now() + 365 * 86_400_000, Date.now()];
  report("1", ahead, "wrong");
  // One millisecond back is a late report and is dropped. The step back of a year below is taken
  // as a clock that was put right.
  report("1", ahead - 1, "late");
  vi.advanceTimersByTime(100);
  expect(live.read(power("1"))?.value).toBe("wrong");
  report("1", now, "right");
  vi.advanceTimersByTime(100);
  expect(live.read(power("1"))?.value).toBe("right");
  expect(newer(live.read(power("1")), { ts: ahead, value: "wrong" })?.value).toBe("right");
  // A device whose clock is always ahead is heard all the same.
  report("1", ahead + 1, "again");
  vi.advanceTimersByTime(100);
  expect(live.read(power("1"))?.value).toBe("again");
});

test("one reading that was dated a year ahead doesn't date what the device answers", async () => {
  const { live, report } = start();
  const stop = live.listen({ ...power("1"), key: "uptime" }, vi.fn());
  await asked();
  report("1", Date.now() + 365 * 86_400_000, "5");
  stop();
  live.listen(power("1"), vi.fn());
  await asked();
  const fetched = { ts: Date.now(), value: "off" };
  report("1", fetched.ts, fetched.value);
  // The answer is dated by the server's time and not by the device's clock. If the uptime reading
  // could shift that time, the comparison with `fetched` would go wrong.
  live.answer("1", "power", "on");
  vi.advanceTimersByTime(100);
  expect(newer(live.read(power("1")), fetched)?.value).toBe("on");
});

test("changes that come just after one another, after a quiet while, are drawn together", async () => {
  const { live, report } = start();
  const shown = () => ["1", "2"].map((id) => live.read(power(id))?.value);
  for (const id of ["1", "2"]) {
    live.listen(power(id), vi.fn());
    await asked();
    report(id, 1, "old");
  }
  // A value for an empty place waits 0 ms, so one millisecond is enough for both.
  vi.advanceTimersByTime(1);
  expect(shown()).toEqual(["old", "old"]);
  vi.advanceTimersByTime(1000);
  report("1", 2, "new");
  vi.advanceTimersByTime(5);
  report("2", 2, "new");
  // The first change set a drawing for 16 ms later. The second came after 5 ms and joined it, and
  // at 20 ms both have been drawn.
  vi.advanceTimersByTime(15);
  expect(shown()).toEqual(["new", "new"]);
});

test("views share a subscription, which ends with the last of them and survives a new session", async () => {
  const { live, open, report } = start();
  const stops = [live.listen(power("1"), vi.fn()), live.listen(power("1"), vi.fn())];
  await asked();
  expect(open.size).toBe(1);
  live.restart();
  // A restart subscribes again at once, without waiting for a microtask, and the old subscription
  // is stopped first.
  expect(open.size).toBe(1);
  report("1", 1, "on");
  vi.advanceTimersByTime(100);
  expect(live.read(power("1"))?.value).toBe("on");
  stops[0]?.();
  expect(open.size).toBe(1);
  stops[1]?.();
  expect(open.size).toBe(0);
});

test("who comes back to a value sees it at once, unless somebody else has signed in", async () => {
  const { live, report } = start();
  const stop = live.listen(power("1"), vi.fn());
  await asked();
  report("1", 1, "on");
  stop();
  // Nothing was drawn here, as no time has passed. On leaving, the newest value goes into the
  // cache, not the one last shown.
  expect(live.read(power("1"))?.value).toBe("on");
  live.restart();
  expect(live.read(power("1"))).toBeUndefined();
});

test("of a device that the server no longer knows nothing is known, also for who comes back", async () => {
  const { live, open, report } = start();
  const draw = vi.fn<() => void>();
  const leave = live.listen(power("1"), draw);
  await asked();
  report("1", 1, "5");
  vi.advanceTimersByTime(100);
  for (const subscriber of open) subscriber.onRefused?.();
  vi.advanceTimersByTime(100);
  // The refusal empties the value and causes a second drawing, so that views stop showing the 5.
  expect([live.read(power("1")), draw.mock.calls.length]).toEqual([undefined, 2]);
  // Leaving with an empty value also deletes the cached one, or the old reading would come back.
  leave();
  expect(live.read(power("1"))).toBeUndefined();
});

test("a view that goes only after the session has changed leaves no value behind", async () => {
  const { live, report } = start();
  const stop = live.listen(power("1"), vi.fn());
  await asked();
  report("1", 1, "on");
  live.restart();
  // The restart emptied the entry's newest value, so this late leave has nothing to put into the
  // cache for the next person.
  stop();
  expect(live.read(power("1"))).toBeUndefined();
});

test("what a device answers itself shows in every view, until it reports, whatever its clock says", async () => {
  const { live, report } = start();
  const { key } = power("1");
  const shown = () => {
    vi.advanceTimersByTime(100);
    return live.read(power("1"))?.value;
  };
  live.answer("1", key, "on");
  const stop = live.listen(power("1"), vi.fn());
  await asked();
  // The subscription begins with the stored value, which may be old.
  const late = Date.now() - 1_800_000;
  // As the first report of the subscription this counts as stored, and it is half an hour older
  // than the answer, so the answer stays.
  report("1", late, "off");
  expect(shown()).toBe("on");
  // This one is no longer stored, so it replaces the answer by order of arrival, although its time
  // is still far behind.
  report("1", late + 1000, "off");
  expect(shown()).toBe("off");

  // While nobody looks, somebody stops by hand what the app has started.
  live.answer("1", key, "on");
  stop();
  live.listen(power("1"), vi.fn());
  await asked();
  // Also a stored value, but the answer remembers the device's last report, at `late + 1000`. This
  // one is 4 s newer by the same clock, so it wins; measured against the answer's own time it
  // would be dropped.
  report("1", late + 5000, "off");
  expect(shown()).toBe("off");
});

test("what people wish lies over the reading until its command has failed, or the device could report", async () => {
  const { live, report } = start();
  const { key } = power("1");
  const shown = () => live.read(power("1"))?.value;
  live.listen(power("1"), vi.fn());
  await asked();
  report("1", 1, "off");
  vi.advanceTimersByTime(100);

  const failing = live.wish("1", key, "on");
  expect(shown()).toBe("on");
  failing.undo();
  expect(shown()).toBe("off");

  const first = live.wish("1", key, "on");
  const last = live.wish("1", key, "dimmed");
  // An undo removes only its own wish. The second wish has already replaced the first, so "dimmed"
  // stays.
  first.undo();
  last.confirm();
  // From before the device did it.
  report("1", 2, "off");
  // The old "off" has been taken and drawn underneath, but the wish covers it for 1200 ms after
  // the confirmation.
  vi.advanceTimersByTime(1000);
  expect(shown()).toBe("dimmed");
  report("1", 3, "dimmed");
  // After 2000 ms the wish is gone, and what shows now is the device's own report.
  vi.advanceTimersByTime(1000);
  expect(shown()).toBe("dimmed");
});

test.each([
  ["off", "off", true],
  ["false", "0", true],
  ["55", "55.0", true],
  ["55", "1", false],
])(
  "after a wish for %j a device that says %j from then on tells that it is so: %s",
  async (wish, said, is) => {
    const { live, report } = start();
    const { isThere } = live.wish("1", power("1").key, wish);
    await asked();
    // The stored value may date from before the command, so it proves nothing even if it matches.
    // The second report decides.
    report("1", 1, said);
    expect(isThere()).toBe(false);
    report("1", 2, said);
    expect(isThere()).toBe(is);
  },
);

test("all keys of a device share a subscription, which fits them as views come and go", async () => {
  const { live, open, report } = start();
  const key = (key: string): LiveKey => ({ ...power("1"), key });
  const keys = () => [...open].map((subscriber) => subscriber.keys);
  live.listen(key("power"), vi.fn());
  live.listen(key("do1"), vi.fn());
  await asked();
  // Both keys were added before the microtask ran, so they went out in one subscription.
  expect(keys()).toEqual([["power", "do1"]]);
  const stop = live.listen(key("do2"), vi.fn());
  await asked();
  expect(keys()).toEqual([["power", "do1", "do2"]]);
  // The device still has other keys, so its subscription isn't ended but replaced by a smaller
  // one, in the next microtask.
  stop();
  await asked();
  expect(keys()).toEqual([["power", "do1"]]);
  report("1", 1, "5");
  vi.advanceTimersByTime(100);
  expect(live.read(key("power"))?.value).toBe("5");
});
