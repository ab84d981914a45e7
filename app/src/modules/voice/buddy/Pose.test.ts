/*
 * Checks the timing of blinks and taps with invented clock times.
 */
import { expect, it } from "vitest";
import { createMotion } from "./Pose";

it("blinks in steps of 40 ms, first after two seconds", () => {
  const motion = createMotion(0, () => 0);
  // Since `random` gives 0, the second blink is due at 2000 + 2500 = 4500.
  const times = [1999, 2000, 2040, 2080, 2120, 4499, 4500];
  expect(times.map((now) => motion.at(now, false).blink)).toEqual([0, 0.5, 1, 0.5, 0, 0, 0.5]);
});

it("stands still when asked to, but wobbles at a tap", () => {
  const motion = createMotion(0);
  motion.poke(2000);
  expect(motion.at(2325, true)).toEqual({ t: 0, blink: 0, poke: 0.5 });
  expect(motion.at(2650, true)).toEqual({ t: 0, blink: 0, poke: 0 });
});
