import { afterEach, beforeEach, expect, test, vi } from "vitest";
import { CloudStatus } from "./CloudStatus";

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test("probes again every 20 seconds until the backend is back, and then rests", async () => {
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
  vi.setSystemTime(Date.now() - 600_000);
  await vi.advanceTimersByTimeAsync(1_000);
  expect(platform).toHaveBeenCalledTimes(1);
  status.heardAt = () => performance.now();
  await vi.advanceTimersByTimeAsync(200_000);
  expect(platform).toHaveBeenCalledTimes(1);

  const last = performance.now();
  status.heardAt = () => last;
  platform.mockResolvedValue(false);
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
  expect([times[1], times[3], times[7], times.at(-1)]).toEqual([0, 1, 1, 3]);
});
