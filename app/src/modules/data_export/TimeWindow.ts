import type { DateRange } from "@/config/themes";
import { serverNow } from "@/utils/serverTime";

const hour = 3_600_000;

export const presetLengths = { hour, day: 24 * hour, week: 7 * 24 * hour, month: 30 * 24 * hour };

export interface TimeWindow {
  readonly kind: keyof typeof presetLengths | "custom";
  /** Set for a custom window, once it has been chosen. */
  readonly range?: DateRange | undefined;
}

/** A preset always ends now. */
export const effectiveRange = ({ kind, range }: TimeWindow): DateRange | undefined => {
  const now = serverNow();
  return kind === "custom" ? range : { from: new Date(now - presetLengths[kind]), to: new Date(now) };
};
