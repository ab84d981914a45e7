/*
 * Puts a time of day into words: 12-hour digits, the day period and a greeting.
 */
import { twoDigits } from "@/utils/format";
import { S } from "@/generated/S";
import { localeTag } from "@/utils/locale/locale";
import { clockAt } from "@/utils/zones";

/**
 * Hours 0 and 12 both leave 0, which becomes 12; 13 gives 1.
 */
export const hour12 = (time: Date) => time.getHours() % 12 || 12;

/** 07:05, and 12:15 just after midnight. */
export const clockText = (time: Date) => [hour12(time), time.getMinutes()].map(twoDigits).join(":");

const periods = new Map<string, Intl.DateTimeFormat>();

/** AM or PM in the current language. */
export const meridiem = (time: Date) => {
  const tag = localeTag();
  // With `h12` there is a day period even in languages that usually count to 24.
  const format =
    periods.get(tag) ?? new Intl.DateTimeFormat(tag, { hour: "numeric", hourCycle: "h12", timeZone: "UTC" });
  periods.set(tag, format);
  return format.formatToParts(clockAt(time.getTime())).find(({ type }) => type === "dayPeriod")?.value;
};

/**
 * Afternoon runs from 12:00 to 16:59, and the hours after midnight count as morning.
 */
export const greeting = (time: Date) =>
  time.getHours() < 12 ? S.whMorning : time.getHours() > 16 ? S.whEvening : S.whAfternoon;
