import { palette } from "@/config/themes/Ks";
import { S } from "@/generated/S";
import { dayOf } from "@/utils/days";
import { serverNow } from "@/utils/serverTime";
import type { AlarmWorkOrder } from "../AlarmTimeline";
import { alarmDate } from "../alarmWording";

export const priorities = () => [
  { value: "urgent", label: S.alUrgent },
  { value: "high", label: S.alHigh },
  { value: "normal", label: S.alNormal },
  { value: "low", label: S.alLow },
];

/** How urgent the work is, until somebody says otherwise. */
export const priorityFor = (severity: string): string =>
  severity === "CRITICAL" ? "urgent" : severity === "MAJOR" ? "high" : "normal";

/** When work for a day is late: at five, and for today only when that is over, since it may be evening. */
export const dueOn = (day: Date, now = serverNow()): Date =>
  dayOf(day) === dayOf(now) ? new Date(dayOf(day, 1) - 1000) : new Date(new Date(day).setHours(17, 0, 0, 0));

/** High · due Mar 5, 2025 */
export const orderLine = ({ priority, dueAt }: AlarmWorkOrder): string => {
  const word = priorities().find(({ value }) => value === priority)?.label ?? priority;
  return dueAt === undefined ? word : `${word} · ${S.alDueShort(alarmDate(dueAt))}`;
};

export const orderStatus = ({ status }: AlarmWorkOrder): { label: string; color: string } => {
  if (status === "done") return { label: S.alWoDone, color: palette.success };
  if (status === "cancelled") return { label: S.alWoCancelled, color: "var(--ks-text-lo)" };
  return { label: status === "in_progress" ? S.alWoInProgress : S.alWoOpen, color: palette.warning };
};
