/*
 * Turns the values of insights and report schedules into the words and colours shown to users.
 * Report hours and weekdays are kept in UTC, so scheduleText passes them through reportTime before
 * it formats them. The lookups are objects indexed by the whole union, so the compiler rejects a
 * new member that has no wording.
 */
import { palette } from "@/config/themes/Ks";
import { S } from "@/generated/S";
import { weekdayText } from "@/utils/days";
import { agoText, dateText, spanText } from "@/utils/format";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import type { Cadence, Insight, ReportKind, Schedule } from "./InsightsApi";
import { localWeekdayOf, reportLocal } from "./reportTime";

const [minute, hour] = [60_000, 3_600_000];

export const severityLook = (severity: Insight["severity"]) =>
  ({
    critical: { label: S.critical, color: palette.danger },
    warning: { label: S.warning, color: palette.warning },
    info: { label: S.dmsInfo, color: palette.accent },
  })[severity];

/** 5 min ago, 3 d ago; in 5 min, in 30 h. */
export const whenText = (moment: number | undefined, now: number): string => {
  if (moment === undefined) return "—";
  const ahead = moment - now;
  // A server's clock may be some seconds ahead of the phone's.
  if (ahead < minute) return agoText(moment, now);
  // Hours are cut, not rounded, and never become days: 90 minutes ahead reads as 1 hour, 30 hours
  // as 30.
  return S.tmIn(ahead < hour ? spanText(ahead) : S.auDurH(Math.trunc(ahead / hour)));
};

export const kindName = (kind: ReportKind): string =>
  ({ insights: S.igKindInsights, forecast: S.igKindForecast, export: S.igKindExport })[kind];

export const cadenceName = (cadence: Cadence): string =>
  ({ hourly: S.igHourly, daily: S.igDaily, weekly: S.igWeekly })[cadence];

// A day without a change of the clocks.
export const clockText = (minute: number): string => dateText(new Date(2024, 0, 7, 0, minute), "time");

/** In the time zone with this offset. */
export const scheduleText = ({ cadence, hour, weekday }: Schedule, offset: number): string => {
  if (cadence === "hourly") return S.igHourly;
  // The clock and the weekday must use the same offset. Hour 23 at offset 120 makes 1500 minutes:
  // minute 60, so 01:00, and one weekday later.
  const clock = clockText(reportLocal(hour, offset).minute);
  return cadence === "weekly"
    ? S.igWeeklyAt(weekdayText(localWeekdayOf(weekday, hour, offset)), clock)
    : S.igDailyAt(clock);
};

export const reportWhy = (error: unknown, fallback: string): string =>
  whyNotDone(error, fallback, {
    gone: S.cwGoneAny,
    400: (reply) => (/plan does not include/.test(JSON.stringify(reply)) ? S.igNotInPlan : undefined),
  });
