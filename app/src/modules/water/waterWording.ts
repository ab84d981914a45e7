/*
 * Words percentages and day counts for display, with a dash where the value is undefined.
 */
import { fixed } from "@/utils/fixed";

export const percentText = (level: number | undefined) => (level === undefined ? "—" : `${fixed(level, 0)}%`);

export function daysText(days: number | undefined): string {
  if (days === undefined) return "—";
  return days < 1 ? "<1" : fixed(days, days < 10 ? 1 : 0);
}
