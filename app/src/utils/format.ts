import { S } from "@/generated/S";
import { localeTag } from "./locale/locale";
import { clockAt } from "./zones";

type Moment = Date | number;
type DateStyle = keyof typeof styles;

// Asking the device takes as long as drawing a page, so it waits until a time is to be shown.
let timeStyle: Intl.DateTimeFormatOptions | undefined;

const styles = {
  /** Mar 5 */
  day: { month: "short", day: "numeric" },
  /** Mar 5, 2025 */
  date: { year: "numeric", month: "short", day: "numeric" },
  /** Wed, Mar 5 */
  weekdayDay: { weekday: "short", month: "short", day: "numeric" },
  /** Wed, Mar 5, 2025 */
  weekdayDate: { weekday: "short", year: "numeric", month: "short", day: "numeric" },
  /** Wednesday, March 5 */
  longDay: { weekday: "long", month: "long", day: "numeric" },
  /** March 2025 */
  month: { year: "numeric", month: "long" },
  /** Wed */
  weekday: { weekday: "short" },
  /** Wednesday */
  longWeekday: { weekday: "long" },
  /** W */
  weekdayInitial: { weekday: "narrow" },
  /** 14:30 */
  time24: { hour: "2-digit", minute: "2-digit", hourCycle: "h23" },
  /** 14:30:05 */
  seconds24: { hour: "2-digit", minute: "2-digit", second: "2-digit", hourCycle: "h23" },
  /** 2:30 PM, or 14:30 on a device that counts to 24 */
  get time() {
    return (timeStyle ??= { hour: "numeric", minute: "2-digit", ...deviceClock() });
  },
  /** 2:30:05 PM, or 14:30:05 */
  get seconds(): Intl.DateTimeFormatOptions {
    return { ...this.time, second: "2-digit" };
  },
} satisfies Record<string, Intl.DateTimeFormatOptions>;

const dayFirstStyles = {
  /** 5 Mar */
  day: styles.day,
  /** 5 Mar 2025 */
  date: styles.date,
  /** Wed, 5 Mar */
  weekdayDay: styles.weekdayDay,
  /** Wednesday, 5 Mar */
  longWeekdayDay: { weekday: "long", month: "short", day: "numeric" },
} satisfies Record<string, Intl.DateTimeFormatOptions>;

/** A moment in the current language, in local time: `dateText(ts, "day", "time24")` is "Mar 5 14:30". */
export function dateText(moment: Moment, ...parts: DateStyle[]): string {
  return parts.map((part) => partText(moment, part)).join(" ");
}

function partText(moment: Moment, part: DateStyle) {
  const tag = localeTag();
  if (tag !== "en" || part !== "time24") return dates(tag, styles[part]).format(clockAt(Number(moment)));
  // A start without network tells the age of its data, and needn't wait for the engine's calendars to do so.
  const date = new Date(moment);
  return `${twoDigits(date.getHours())}:${twoDigits(date.getMinutes())}`;
}

/** The same for the few places where English, too, names the day before the month. */
export function dayFirstText(moment: Moment, style: keyof typeof dayFirstStyles): string {
  const tag = localeTag();
  return dates(tag === "en" ? "en-IN" : tag, dayFirstStyles[style]).format(clockAt(Number(moment)));
}

/** yyyy-MM-dd in local time, the same in every language. */
export function isoDay(moment: Moment): string {
  const date = new Date(moment);
  const [year, month, day] = [date.getFullYear(), date.getMonth() + 1, date.getDate()];
  return `${String(year).padStart(4, "0")}-${twoDigits(month)}-${twoDigits(day)}`;
}

/** HH:mm:ss in local time, the same in every language. */
export function isoTime(moment: Moment): string {
  const date = new Date(moment);
  return [date.getHours(), date.getMinutes(), date.getSeconds()].map(twoDigits).join(":");
}

/** 5 as "05". */
export const twoDigits = (value: number) => String(value).padStart(2, "0");

/** A number as the language groups it, with exactly so many decimals; without them, up to 2 as needed. */
export function numberText(value: number, decimals?: number, tag = localeTag()): string {
  return numbers(tag, {
    minimumFractionDigits: decimals ?? 0,
    maximumFractionDigits: decimals ?? 2,
    // A reading of -0.04 is 0, not -0.
    signDisplay: "negative",
  }).format(value);
}

/** A unit as it follows its number: "21.5 kW", but "21.5°". */
export const afterNumber = (unit: string): string => (unit === "" || unit === "°" ? unit : ` ${unit}`);

/** An amount with its currency's sign, or with the code of an unknown currency. */
export function moneyText(amount: number, currency: string, decimals = 2, tag = localeTag()): string {
  try {
    return numbers(tag, {
      style: "currency",
      currency,
      currencyDisplay: "narrowSymbol",
      minimumFractionDigits: decimals,
      maximumFractionDigits: decimals,
    }).format(amount);
  } catch {
    return `${currency} ${amount.toFixed(decimals)}`.trim();
  }
}

const minute = 60_000;
const hour = 60 * minute;
const day = 24 * hour;

/** How long something lasts in its largest unit: 5 min, 3 h, 2 d. */
export function spanText(milliseconds: number): string {
  if (milliseconds < hour) return S.auDurM(Math.trunc(milliseconds / minute));
  if (milliseconds < day) return S.auDurH(Math.trunc(milliseconds / hour));
  return S.tmDays(Math.trunc(milliseconds / day));
}

/** How long something lasts in two units: under a minute, 5 min, 3 h 20 min, 2 d 4 h. */
export function exactSpanText(milliseconds: number): string {
  const [days, hours, minutes] = [day, hour, minute].map((unit) => Math.trunc(milliseconds / unit)) as [
    number,
    number,
    number,
  ];
  if (minutes < 1) return S.alUnderMinute;
  if (hours < 1) return S.alSpanM(minutes);
  if (days < 1) return minutes % 60 ? S.alSpanHM(hours, minutes % 60) : S.alSpanH(hours);
  return hours % 24 ? S.alSpanDH(days, hours % 24) : S.alSpanD(days);
}

/** just now, 5 min ago, 3 h ago, 2 d ago. A clock that runs ahead counts as now. */
export function agoText(moment: Moment, now: number): string {
  const passed = now - Number(moment);
  return passed < minute ? S.tmJustNow : S.tmAgo(spanText(passed));
}

// Creating a formatter takes a hundred times as long as using one, so they are cached. A formatter keeps the time zone
// in which it was created, even after a flight, so it gets UTC, and is given what the phone's clock shows.
const dates = kept(
  (tag, options: Intl.DateTimeFormatOptions) => new Intl.DateTimeFormat(tag, { ...options, timeZone: "UTC" }),
);
const numbers = kept((tag, options: Intl.NumberFormatOptions) => new Intl.NumberFormat(tag, options));

function kept<Options, Formatter>(make: (tag: string, options: Options) => Formatter) {
  const formatters = new Map<string, Formatter>();
  return (tag: string, options: Options): Formatter => {
    const key = tag + JSON.stringify(options);
    const formatter = formatters.get(key) ?? make(tag, options);
    formatters.set(key, formatter);
    return formatter;
  };
}

function deviceClock(): Intl.DateTimeFormatOptions {
  const { hourCycle } = new Intl.DateTimeFormat(undefined, { hour: "numeric" }).resolvedOptions();
  return hourCycle === "h23" ? { hourCycle } : {};
}
