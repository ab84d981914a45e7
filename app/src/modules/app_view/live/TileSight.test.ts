import { beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { AppLive } from "./AppLive";
import { TileSight } from "./TileSight";
import { listenInSight } from "./useReading";

let now = 0;
beforeEach(() => {
  now += 60_000;
  const clock = vi.spyOn(performance, "now").mockImplementation(() => now);
  onTestFinished(() => clock.mockRestore());
});

const inView = () => {
  const sight = new TileSight();
  sight.setInView(true);
  return sight;
};

const movesAfter = (ms: number, sight: TileSight) => {
  now += ms;
  sight.show(() => undefined);
  return sight.moves;
};

test("a far tile draws its first value, and then only the newest when it comes near", () => {
  const [live, sight] = [new AppLive({} as never), new TileSight()];
  const drawn: unknown[] = [];
  listenInSight(live, "d:t", sight, () => drawn.push(live.reading("d:t")?.value));
  const leave = listenInSight(live, "d:t", sight, () => drawn.push("gone"));
  sight.setNear(false);
  for (const value of [1, 2, 3]) live.put("d:t", value, value);
  leave();
  expect(drawn).toEqual([1, "gone"]);
  sight.setNear(true);
  live.put("d:t", 4, 4);
  expect(drawn).toEqual([1, "gone", 3, 4]);
});

test("a restless tile changes without motion until it has rested, and its neighbour moves on", () => {
  const restless = inView();
  expect([0, 0, 100].map((ms) => movesAfter(ms, restless))).toEqual([true, true, false]);
  for (let change = 0; change < 20; change++) movesAfter(100, restless);
  expect(movesAfter(0, inView())).toBe(true);
  expect(movesAfter(500, restless)).toBe(true);
});

test("in a crowd of changes nothing moves until it is over", () => {
  const moved = Array.from({ length: 30 }, () => movesAfter(50, inView()));
  expect(moved.lastIndexOf(true)).toBe(7);
  expect(movesAfter(1000, inView())).toBe(true);
});
