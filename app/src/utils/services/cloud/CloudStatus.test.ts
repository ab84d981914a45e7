/*
 * Drives `CloudStatus` with mocked probes under fake timers, so that minutes of probing pass at
 * once and `Date.now()` moves with them. The tests decide what a probe answers, let time pass, and
 * then read `reachable` or count the probes and the calls of `onChange`. The last test joins it
 * with `noteAnswers` and `ForegroundWork`.
 */
import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { ForegroundWork } from "../foreground/ForegroundWork";
import { OvLogger } from "../logger/OvLogger";
import { CloudStatus } from "./CloudStatus";
import { noteAnswers } from "./noteAnswers";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("probes again every 20 seconds until the backend is back, and then rests", async () => {
  // A probe that throws counts as false, so the second answer keeps the outage going and sets
  // another timer of 20 seconds.
  const answers = [false, new Error("no network"), true];
  const probe = vi.fn(async () => {
    const answer = answers.shift();
    if (answer instanceof Error) throw answer;
    return answer ?? true;
  });
  const status = new CloudStatus(probe);
  expect(await status.check()).toBe(false);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(status.reachable.getState()).toBe(false);
  await vi.advanceTimersByTimeAsync(20_000);
  expect(status.reachable.getState()).toBe(true);
  await vi.advanceTimersByTimeAsync(200_000);
  expect(probe).toHaveBeenCalledTimes(3);
});

test("callers share a running probe, and a burst of failures starts none", async () => {
  const probe = vi.fn(async () => true);
  const status = new CloudStatus(probe);
  expect(await Promise.all([status.check(), status.check()])).toEqual([true, true]);
  // The last probe has just run, so the first report sets a timer for 5000 - 0 ms, and the other
  // nine find it set.
  for (let i = 0; i < 10; i++) status.reportFailure();
  expect(probe).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(6_000);
  expect(probe).toHaveBeenCalledTimes(2);
});

test("an outage just after a good probe is noticed, and pages hear when it begins and when it is over", async () => {
  let isThere = true;
  const status = new CloudStatus(async () => isThere);
  const tell = vi.fn();
  status.onChange.add(tell);
  await status.check();
  isThere = false;
  status.reportFailure();
  await vi.advanceTimersByTimeAsync(5_000);
  expect(status.reachable.getState()).toBe(false);
  expect(tell).toHaveBeenCalledTimes(1);
  isThere = true;
  await vi.advanceTimersByTimeAsync(20_000);
  expect(status.reachable.getState()).toBe(true);
  expect(tell).toHaveBeenCalledTimes(2);
});

test("who only looks hears within a minute that the platform alone is away, and at once of a moved clock", async () => {
  const platform = vi.fn(async () => true);
  const status = new CloudStatus(async () => true, platform);
  const tell = vi.fn();
  status.onChange.add(tell);
  const stop = status.watch();
  await vi.advanceTimersByTimeAsync(2_000);
  expect(platform).not.toHaveBeenCalled();
  // The wall clock goes back ten minutes while `performance.now()` doesn't, so the next one-second
  // tick sees a shift far above 1000 ms.
  vi.setSystemTime(Date.now() - 600_000);
  await vi.advanceTimersByTimeAsync(1_000);
  expect(platform).toHaveBeenCalledTimes(1);
  status.heardAt = () => Date.now();
  await vi.advanceTimersByTimeAsync(200_000);
  expect(platform).toHaveBeenCalledTimes(1);

  const last = Date.now();
  status.heardAt = () => last;
  platform.mockResolvedValue(false);
  // The silence is long enough at the sixtieth tick, so the outage begins at the present moment.
  // `reachable` stays true because it tells of the brand backend alone.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(status).toMatchObject({ awaySince: Date.now() });
  expect(status.reachable.getState()).toBe(true);
  expect(tell).toHaveBeenCalledTimes(1);
  stop();
});

test("a call that fails though the backend is there is tried again once a minute at most", async () => {
  const status = new CloudStatus(async () => true);
  const retry = vi.fn(() => status.reportFailure());
  status.onChange.add(retry);
  status.reportFailure();
  const times: number[] = [];
  for (let passed = 0; passed < 200; passed += 10) {
    times.push(retry.mock.calls.length);
    await vi.advanceTimersByTimeAsync(10_000);
  }
  // Index i holds the count after 10 * i seconds. The first retry comes 20 seconds after the
  // failure and fails again at once; from then on 60 seconds must lie between two calls. They come
  // at 20, 80 and 140 seconds.
  expect([times[1], times[3], times[7], times.at(-1)]).toEqual([0, 1, 1, 3]);
});

test("a start that both servers have answered asks neither whether it is there, and each return does", async () => {
  const probe = vi.fn(async () => true);
  const { fetch, heardAt } = noteAnswers(
    async () => new Response(),
    () => ["http://host/brand", "http://host"],
  );
  const start = async () => {
    const status = new CloudStatus(probe);
    status.heardAt = heardAt;
    const work = new ForegroundWork(status, new OvLogger());
    void work.run();
    await vi.advanceTimersByTimeAsync(3_000);
    return work;
  };
  await fetch("http://host/brand/api/rooms");
  // Just one server has answered, so `heardAt` is still -Infinity. `checkAtStart` looks five
  // times, 500 ms apart, and probes after 2.5 seconds, within the 3 that `start` lets pass.
  await start();
  expect(probe).toHaveBeenCalledTimes(1);
  await fetch("http://host/api/auth/user");
  const work = await start();
  expect(probe).toHaveBeenCalledTimes(1);
  await work.run();
  expect(probe).toHaveBeenCalledTimes(2);
});
