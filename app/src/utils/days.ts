import { S } from "@/generated/S";
import { dateText } from "./format";

type Moment = Date | number;

/** Local midnight at the start of the moment's day, or so many days later. Not every day has 24 hours. */
export const dayOf = (moment: Moment, daysLater = 0): number => {
  const date = new Date(moment);
  return new Date(date.getFullYear(), date.getMonth(), date.getDate() + daysLater).getTime();
};

/** How many calendar days one moment lies before another. */
export const daysBetween = (from: Moment, to: Moment): number =>
  // Rounded, since the day on which the clocks change has 23 or 25 hours.
  Math.round((dayOf(to) - dayOf(from)) / 86_400_000);

/** Where each day begins, from that of one moment to that of another, and last where that one ends. */
export const midnights = (from: Moment, to: Moment): number[] =>
  Array.from({ length: daysBetween(from, to) + 2 }, (_, later) => dayOf(from, later));

/** The weekday with this number: Sunday is 0, like 7 January 2024. */
export const weekdayText = (
  day: number,
  style: "weekday" | "longWeekday" | "weekdayInitial" = "weekday",
): string => dateText(new Date(2024, 0, 7 + day), style);

/** Today, Yesterday, or Tuesday, March 5. */
export const dayText = (moment: Moment, now: Moment): string => {
  const day = dayOf(moment);
  if (day === dayOf(now)) return S.acToday;
  return day === dayOf(now, -1) ? S.acYesterday : dateText(day, "longDay");
};

/** Wed, and from six days on Wed, Mar 5: by then a weekday alone would pass for one of this week. */
export const nearDayText = (moment: Moment, now: Moment): string =>
  dateText(moment, Math.abs(Number(moment) - Number(now)) < 6 * 86_400_000 ? "weekday" : "weekdayDay");

/** The items of each calendar day. Nothing is sorted: days and items keep the order in which they come. */
export const byDay = <Item>(
  items: readonly Item[],
  timeOf: (item: Item) => Moment,
): { day: number; items: Item[] }[] => {
  const days = new Map<number, Item[]>();
  for (const item of items) {
    const day = dayOf(timeOf(item));
    if (!days.has(day)) days.set(day, []);
    days.get(day)?.push(item);
  }
  return [...days].map(([day, items]) => ({ day, items }));
};
