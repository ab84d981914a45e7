import { S } from "@/generated/S";
import { dayOf, daysBetween } from "@/utils/days";
import { dateText } from "@/utils/format";
import { lastHoursText } from "../values/words";

/** `to` is not part of it. */
export interface Period {
  readonly from: number;
  readonly to: number;
}

/** The time span that people chose. `back` counts from the present one: 1 day back is yesterday. */
export type Span =
  | { readonly unit: "hours"; readonly hours: number; readonly back: number }
  | { readonly unit: "day" | "week" | "month"; readonly back: number }
  | ({ readonly unit: "own" } & Period);

export const anHour = 3_600_000;

export const lastHours = (hours: number): Span => ({ unit: "hours", hours, back: 0 });

/** Days, weeks and months are those of the calendar, also where the clocks change. A week starts on Monday. */
export const periodOf = (span: Span, now: number): Period => {
  const today = new Date(now);
  const days = (first: number, count: number) => ({ from: dayOf(now, first), to: dayOf(now, first + count) });
  const month = (later: number) => new Date(today.getFullYear(), today.getMonth() + later).getTime();
  switch (span.unit) {
    case "own":
      return { from: span.from, to: span.to };
    case "day":
      return days(-span.back, 1);
    case "week":
      return days(-((today.getDay() + 6) % 7) - 7 * span.back, 7);
    case "month":
      return { from: month(-span.back), to: month(1 - span.back) };
    default: {
      const length = Math.round(span.hours * anHour);
      return { from: now - (span.back + 1) * length, to: now - span.back * length };
    }
  }
};

/** The one before it (-1) or after it (1). */
export const stepped = (span: Span, step: -1 | 1): Span => {
  if (span.unit !== "own") return { ...span, back: span.back - step };
  const { from, to } = span;
  // Whole days stay whole where the clocks change.
  if (from === dayOf(from) && to === dayOf(to)) {
    const days = step * daysBetween(from, to);
    return { unit: "own", from: dayOf(from, days), to: dayOf(to, days) };
  }
  const by = step * (to - from);
  return { unit: "own", from: from + by, to: to + by };
};

export const reachesNow = (span: Span, now: number): boolean => periodOf(span, now).to >= now;

/** What is offered by name. `hours` is the dashboard's own range. */
export const namedSpans = (hours: number): { label: string; span: Span }[] => [
  ...[...new Set([1, 6, 24, hours])]
    .toSorted((a, b) => a - b)
    .map((count) => ({ label: lastHoursText(count), span: lastHours(count) })),
  { label: S.avToday, span: { unit: "day", back: 0 } },
  { label: S.avYesterday, span: { unit: "day", back: 1 } },
  { label: S.avThisWeek, span: { unit: "week", back: 0 } },
  { label: S.avLastWeek, span: { unit: "week", back: 1 } },
  { label: S.avThisMonth, span: { unit: "month", back: 0 } },
  { label: S.avLastMonth, span: { unit: "month", back: 1 } },
];

export const spanDates = (span: Span, now: number): string => {
  const { from, to } = periodOf(span, now);
  if (span.unit === "day") return dateText(from, "weekdayDate");
  if (span.unit === "month") return dateText(from, "month");
  if (span.unit === "week") return `${dateText(from, "day")} – ${dateText(to - 1, "date")}`;
  const day = new Date(from).getFullYear() === new Date(now).getFullYear() ? "day" : "date";
  const end = dayOf(from) === dayOf(to) ? dateText(to, "time24") : dateText(to, day, "time24");
  return `${dateText(from, day, "time24")} – ${end}`;
};
