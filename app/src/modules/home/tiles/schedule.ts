import { S } from "@/generated/S";
import type { Automation } from "@/modules/automation/Automation";
import { daysOf } from "@/modules/automation/automationWording";
import { dayOf, nearDayText } from "@/utils/days";
import { dateText } from "@/utils/format";
import * as read from "@/utils/read";
import { clockAt, momentAt } from "@/utils/zones";

type Timed = Pick<Automation, "kind" | "enabled" | "trigger" | "tz">;

const aDay = 86_400_000;

/** The times at which it runs within a period. Only timers and schedules have any. */
export const runsBetween = ({ kind, enabled, trigger, tz }: Timed, from: number, to: number): number[] => {
  const isWithin = (at: number) => from <= at && at < to;
  if (!enabled) return [];
  if (kind === "timer")
    // A date without a time would be parsed as UTC.
    return [Date.parse((read.text(trigger["fireAt"]) ?? "").replace(/^[\d-]{10}$/, "$&T00:00"))].filter(
      isWithin,
    );
  if (kind !== "schedule") return [];
  const weekdays = daysOf(trigger);
  const [hour, minute] = (read.asText(trigger["time"]) ?? "").split(":").map(read.integer);
  // In the schedule's own time zone, where each day counts 24 hours.
  const first = Math.floor(clockAt(from, tz) / aDay) - 1;
  return Array.from({ length: Math.ceil((to - from) / aDay) + 3 }, (_, later) => (first + later) * aDay)
    .filter((day) => weekdays.length === 0 || weekdays.includes(new Date(day).getUTCDay()))
    .map((day) => momentAt(day + ((hour ?? 0) * 60 + (minute ?? 0)) * 60_000, tz))
    .filter(isWithin);
};

/** The runs of the coming week, the next one first. */
export const upcoming = <T extends Timed>(automations: readonly T[], now: number) =>
  automations
    .flatMap((automation) =>
      runsBetween(automation, now + 1, now + 7 * aDay).map((at) => ({ automation, at })),
    )
    .toSorted((a, b) => a.at - b.at);

export const whenLabel = (at: number, now: number) => {
  const time = dateText(at, "time24");
  if (dayOf(at) === dayOf(now)) return S.whToday(time);
  return dayOf(at) === dayOf(now, 1) ? S.whTomorrow(time) : `${nearDayText(at, now)} ${time}`;
};

/** The start of the month of `moment`, or of the month so many later. */
export const monthOf = (moment: number, later = 0) => {
  const date = new Date(moment);
  return new Date(date.getFullYear(), date.getMonth() + later).getTime();
};

/** Each day of a month, with how many automations run on it. */
export const daysOfMonth = (automations: readonly Timed[], month: number) => {
  const runDays = automations.map(
    (one) => new Set(runsBetween(one, month, monthOf(month, 1)).map((at) => dayOf(at))),
  );
  return Array.from({ length: new Date(dayOf(monthOf(month, 1), -1)).getDate() }, (_, later) => {
    const day = dayOf(month, later);
    return { day, runs: runDays.filter((days) => days.has(day)).length };
  });
};
