import { round } from "@/utils/round";

// A report keeps its hour and weekday in UTC. Offsets are minutes ahead of UTC.

const minutesOfDay = 24 * 60;
const modulo = (value: number, base: number) => ((value % base) + base) % base;

export const phoneOffset = (): number => -Math.trunc(new Date().getTimezoneOffset());

/** Converts an hour in UTC to the phone's time zone: the minute of the day, and the shift in days. */
export const reportLocal = (hour: number, offset: number) => {
  const total = hour * 60 + offset;
  return { dayShift: Math.floor(total / minutesOfDay), minute: modulo(total, minutesOfDay) };
};

export const localWeekdayOf = (utcWeekday: number, hour: number, offset: number): number =>
  modulo(utcWeekday + reportLocal(hour, offset).dayShift, 7);

export const utcWeekdayFor = (localWeekday: number, hour: number, offset: number): number =>
  modulo(localWeekday - reportLocal(hour, offset).dayShift, 7);

/** The hour of UTC that is nearest to seven in the morning on the phone. */
export const utcHourNear = (offset: number): number => modulo(round((7 * 60 - offset) / 60), 24);

/** The hours in UTC, in the order in which they come on the phone from midnight on. */
export const hoursOfDay = (offset: number) =>
  Array.from({ length: 24 }, (_, hour) => ({ hour, minute: reportLocal(hour, offset).minute })).toSorted(
    (a, b) => a.minute - b.minute,
  );
