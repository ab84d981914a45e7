import { S } from "@/generated/S";
import type { Automation } from "@/modules/automation/Automation";
import { dayOf } from "@/utils/days";
import { dateText } from "@/utils/format";
import * as read from "@/utils/read";

type Timed = Pick<Automation, "kind" | "enabled" | "trigger">;

const week = 604_800_000;

const wholeOrZero = (text = "") => (/^\s*[+-]?\d+\s*$/.test(text) ? Number(text) : 0);

/** When it runs on that day, in the phone's own time. Only timers and schedules have a time. */
export const occurrenceOn = ({ kind, enabled, trigger }: Timed, day: number): number | undefined => {
  if (!enabled) return undefined;
  if (kind === "timer") {
    // The engine would take a date without a time for UTC.
    const at = Date.parse((read.text(trigger["fireAt"]) ?? "").replace(/^[\d-]{10}$/, "$&T00:00"));
    return dayOf(at) === dayOf(day) ? at : undefined;
  }
  if (kind !== "schedule") return undefined;
  const date = new Date(day);
  const days = read.list(trigger["days"]).map(read.whole);
  if (days.length > 0 && !days.includes(date.getDay())) return undefined;
  const [hour, minute] = (read.asText(trigger["time"]) ?? "").split(":");
  return date.setHours(wholeOrZero(hour), wholeOrZero(minute), 0, 0);
};

/** The runs of the coming week, the next one first. */
export const upcoming = <T extends Timed>(automations: readonly T[], now: number) =>
  Array.from({ length: 8 }, (_, later) => dayOf(now, later))
    .flatMap((day) =>
      automations.map((automation) => ({ automation, at: occurrenceOn(automation, day) ?? 0 })),
    )
    .filter(({ at }) => now < at && at < now + week)
    .toSorted((a, b) => a.at - b.at);

export const whenLabel = (at: number, now: number) => {
  const time = dateText(at, "time24");
  if (dayOf(at) === dayOf(now)) return S.whToday(time);
  return dayOf(at) === dayOf(now, 1) ? S.whTomorrow(time) : dateText(at, "weekday", "time24");
};

/** The first day of the moment's month, or of one so many later. */
export const monthOf = (moment: number, later = 0) => {
  const date = new Date(moment);
  return new Date(date.getFullYear(), date.getMonth() + later).getTime();
};

/** Each day of a month, with how many automations run on it. */
export const daysOfMonth = (automations: readonly Timed[], month: number) =>
  Array.from({ length: new Date(dayOf(monthOf(month, 1), -1)).getDate() }, (_, later) => {
    const day = dayOf(month, later);
    return { day, runs: automations.filter((one) => occurrenceOn(one, day) !== undefined).length };
  });
