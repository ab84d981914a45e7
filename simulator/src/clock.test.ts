/*
 * Checks the simulator's clock in both of its modes: jumping ahead with `advance`, and running
 * timers as real time passes.
 */
import { expect, test } from "vitest";
import { createClock } from "./clock";

test("timers run in the order in which they fall due, each at its own time", () => {
  const clock = createClock();
  const start = clock.now();
  const ran: [string, number][] = [];
  const note = (name: string) => () => void ran.push([name, Math.round((clock.now() - start) / 1000)]);
  clock.after(5000, note("late"));
  clock.every(2000, note("tick"));
  // Inside a timer the clock shows that timer's due time, so the nested one falls due at 1000 +
  // 2000 = 3000.
  clock.after(1000, () => clock.after(2000, note("nested")));
  // The second call cancels the timer at once, so it must not appear in `ran`.
  clock.after(3500, note("cancelled"))();

  clock.advance(6500);
  expect(ran).toEqual([
    ["tick", 2],
    ["nested", 3],
    ["tick", 4],
    ["late", 5],
    ["tick", 6],
  ]);
  expect(clock.now() - start).toBeGreaterThanOrEqual(6500);
  clock.stop();
});

test("timers also run by themselves as real time passes", async () => {
  const clock = createClock();
  const start = performance.now();
  await new Promise<void>((run) => void clock.after(30, run));
  expect(performance.now() - start).toBeGreaterThan(28);
  clock.stop();
});
