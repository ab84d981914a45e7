/*
 * Turns a seed into a repeatable stream of numbers. The helpers all advance one shared 32-bit
 * state, so equal results need the same seed and the same order of calls.
 */
import type { Random } from "./area";

export function createRandom(seed: number): Random {
  let state = seed >>> 0;
  const next = () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
  return {
    next,
    between: (low, high) => low + next() * (high - low),
    pick(items) {
      if (items.length === 0) throw new Error("Nothing to pick from");
      return items[Math.floor(next() * items.length)]!;
    },
    uuid: () =>
      "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx".replace(/[xy]/g, (letter) => {
        const digit = Math.floor(next() * 16);
        // For "y" the result is 8 to b: 13 & 3 is 1, and 1 | 8 gives 9.
        return (letter === "x" ? digit : (digit & 3) | 8).toString(16);
      }),
  };
}
