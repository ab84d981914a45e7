/*
 * Checks when a tile's draw runs at once, waits or is merged, and when a change may still animate.
 * Change rates are counted in state that every TileSight shares, so tests could disturb each
 * other. Time has two hands: `now` is what performance.now() returns, while advancing the timers
 * only fires callbacks.
 */
import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import type { LiveValue } from "@/utils/services/live/LiveValues";
import { widgetOf } from "../testing";
import { AppLive } from "./AppLive";
import { TileSight } from "./TileSight";
import { listenInSight } from "./useReading";

let now = 0;
beforeEach(() => {
  // A minute outlasts the 4000 ms window, so changes of the previous test no longer count.
  now += 60_000;
  const clock = vi.spyOn(performance, "now").mockImplementation(() => now);
  vi.useFakeTimers({ toFake: ["setTimeout"] });
  onTestFinished(() => {
    // Empties the shared set of unseen tiles: with an entry left in it, the next test's waiting
    // tile would start no timer.
    vi.runAllTimers();
    vi.useRealTimers();
    clock.mockRestore();
  });
});

const movesAfter = (ms: number, sight: TileSight) => {
  now += ms;
  sight.show(() => undefined);
  return sight.moves;
};

test("a far tile draws its first value, and then only the newest when it comes near", () => {
  let heard: LiveValue | undefined;
  const told = new Set<() => void>();
  const values = { read: () => heard, listen: (_: unknown, tell: () => void) => void told.add(tell) };
  const [live, sight] = [new AppLive({ values } as never), new TileSight()];
  live.follow([widgetOf("value", { bind: { deviceId: "d", channel: "t" } })]);
  const put = (value: number) => {
    heard = { value: String(value), ts: value };
    for (const tell of told) tell();
  };
  const drawn: unknown[] = [];
  listenInSight(live, "d:t", sight, () => drawn.push(live.reading("d:t")?.value));
  const leave = listenInSight(live, "d:t", sight, () => drawn.push("gone"));
  sight.setNear(false);
  for (const value of [1, 2, 3]) put(value);
  leave();
  expect(drawn).toEqual([1, "gone"]);
  sight.setNear(true);
  put(4);
  expect(drawn).toEqual([1, "gone", 3, 4]);
});

test("a tile just beyond the screen draws a second later, or as it comes into view", () => {
  const [sight, draw] = [new TileSight(), vi.fn<() => void>()];
  sight.setInView(false);
  sight.show(draw);
  sight.show(draw);
  expect(draw).not.toHaveBeenCalled();
  vi.advanceTimersByTime(1000);
  expect(draw).toHaveBeenCalledTimes(1);
  sight.show(draw);
  sight.setInView(true);
  expect(draw).toHaveBeenCalledTimes(2);
});

test("a restless tile changes without motion until it has rested, and its neighbour moves on", () => {
  const restless = new TileSight();
  // The second change, 0 ms later, counts as part of the first; the third comes before 400 ms of
  // rest.
  expect([0, 0, 100].map((ms) => movesAfter(ms, restless))).toEqual([true, true, false]);
  for (let change = 0; change < 20; change++) movesAfter(100, restless);
  expect(movesAfter(0, new TileSight())).toBe(true);
  expect(movesAfter(500, restless)).toBe(true);
});

// The 33rd change stops motion if the 1st is less than 4000 ms old: 1600 ms at 50 ms apart, but
// 6400 ms at 200 ms apart.
test.each([
  ["many at once", 0, 32],
  ["twenty a second", 50, 32],
  ["five a second", 200, 60],
])("of changes that come %s, only so many move until it is over", (_, apart, moving) => {
  const moved = Array.from({ length: 60 }, () => movesAfter(apart, new TileSight()));
  expect(moved.filter(Boolean)).toHaveLength(moving);
  expect(movesAfter(4000, new TileSight())).toBe(true);
});

test("on a busy page nothing moves, and a tile just beyond the screen waits until it is calm", () => {
  const [sight, draw] = [new TileSight(), vi.fn<() => void>()];
  sight.setInView(false);
  sight.show(draw);
  // Far tiles count only towards the page's limit of 100, which the last one exceeds because
  // `sight` has already made one change.
  for (let change = 0; change < 100; change++) {
    const far = new TileSight();
    far.setNear(false);
    movesAfter(10, far);
  }
  expect(movesAfter(0, new TileSight())).toBe(false);
  // The timer fires but `now` stands still, so the page is still busy and the wait starts over.
  vi.advanceTimersByTime(1000);
  expect(draw).not.toHaveBeenCalled();
  now += 4000;
  vi.advanceTimersByTime(1000);
  expect(draw).toHaveBeenCalledTimes(1);
});
