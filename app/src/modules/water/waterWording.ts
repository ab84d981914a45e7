import { S } from "@/generated/S";
import { fixed } from "@/utils/fixed";
import { agoText } from "@/utils/format";

export const percentText = (level: number | undefined) => (level === undefined ? "—" : `${fixed(level, 0)}%`);

export function daysText(days: number | undefined): string {
  if (days === undefined) return "—";
  return days < 1 ? "<1" : fixed(days, days < 10 ? 1 : 0);
}

const silentAfter = 120_000;

/** How old a reading is; nothing while it can pass for live. */
export const ageText = (at: number | undefined, now: number) =>
  at && now - at > silentAfter ? S.alUpdated(agoText(at, now)) : undefined;
