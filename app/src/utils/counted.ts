/**
 * How far a counter has counted, by its readings in order. A fall of more than half is a reset, after which it counts
 * on from 0. A small fall is a correction: as a reset it would add the counter's whole value.
 */
export const counted = (readings: readonly number[]): number =>
  readings.reduce((total, value, at) => {
    const before = readings[at - 1] ?? value;
    return total + Math.max(0, value < Math.min(before, before / 2) ? value : value - before);
  }, 0);
