// A schedule's `week` has a bit for each day, from Sunday.

const allDays = 0b111_1111;

export const daysOf = (week: number) => [0, 1, 2, 3, 4, 5, 6].filter((day) => (week & (1 << day)) !== 0);

/** Bits beyond the seventh are the firmware's, and stay. */
export const withDays = (week: number, days: readonly number[]) =>
  days.reduce((bits, day) => bits | (1 << day), week & ~allDays);
