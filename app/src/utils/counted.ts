/**
 * How far a counter went, by its readings in their order. One that falls deep was reset, and has counted on from 0. One
 * that falls a little was put right: taken for a reset, all that it ever counted would come on top.
 */
export const counted = (readings: readonly number[]): number =>
  readings.reduce((total, value, at) => {
    const before = readings[at - 1] ?? value;
    return total + Math.max(0, value < Math.min(before, before / 2) ? value : value - before);
  }, 0);
