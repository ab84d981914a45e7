import { DAY, MINUTE } from "../device/signals";

const formats = new Map<string, Intl.DateTimeFormat>();

/** How far a time zone is ahead of UTC at a moment. */
function offsetAt(time: number, timeZone: string) {
  let format = formats.get(timeZone);
  if (!format)
    formats.set(timeZone, (format = new Intl.DateTimeFormat("en", { timeZone, timeZoneName: "longOffset" })));
  const [, sign, hours = 0, minutes = 0] = /([+-])(\d\d):(\d\d)/.exec(format.format(time)) ?? [];
  return (sign === "-" ? -1 : 1) * (Number(hours) * 60 + Number(minutes)) * MINUTE;
}

/** The local time of a zone as "HH:MM". */
export const timeOfDay = (time: number, zone: string) =>
  new Date(time + offsetAt(time, zone)).toISOString().slice(11, 16);

/** The next time at which it is "HH:MM" in a zone on one of the days; 0 is Sunday, and no day means every day. */
export function nextTimeOfDay(after: number, time: string, days: readonly unknown[], zone: string) {
  const [hours = 0, minutes = 0] = time.split(":").map(Number);
  const today = Math.floor((after + offsetAt(after, zone)) / DAY) * DAY;
  for (let day = today; day <= today + 7 * DAY; day += DAY) {
    const shown = day + (hours * 60 + minutes) * MINUTE;
    // The offset that counts is the one at the moment itself: the clocks may be changed in between.
    const moment = shown - offsetAt(shown - offsetAt(shown, zone), zone);
    if (moment > after && (days.length === 0 || days.includes(new Date(day).getUTCDay()))) return moment;
  }
  return undefined;
}
