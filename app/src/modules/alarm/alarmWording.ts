import { palette } from "@/config/themes/Ks";
import { S } from "@/generated/S";
import { dayOf, nearDayText } from "@/utils/days";
import { dateText, exactSpanText } from "@/utils/format";
import { whyNotDone, type Words } from "@/utils/services/failure/whyNotDone";
import type { AlarmRow } from "./AlarmRow";

const severities = new Map<string, { label: () => string; color?: string }>([
  ["CRITICAL", { label: () => S.critical, color: palette.danger }],
  ["MAJOR", { label: () => S.major, color: "#ff8a3d" }],
  ["MINOR", { label: () => S.minor, color: palette.warning }],
  ["WARNING", { label: () => S.warning, color: palette.teal }],
  ["INDETERMINATE", { label: () => S.indeterminate }],
]);

/** Those that people can choose, the worst first. */
export const offeredSeverities = ["CRITICAL", "MAJOR", "MINOR", "WARNING"] as const;

/** @public "CRITICAL" is Critical. A code that we don't know is made to look like a word. */
export const severityLabel = (code: string): string =>
  severities.get(code)?.label() ?? code.charAt(0) + code.slice(1).toLowerCase();

/** A CSS colour. */
export const severityColor = (code: string): string => severities.get(code)?.color ?? "var(--ks-text-lo)";

export const severityChoices = () =>
  offeredSeverities.map((value) => ({ value, label: severityLabel(value), color: severityColor(value) }));

/** @public */
export const stateLabel = ({ cleared, acknowledged }: Pick<AlarmRow, "cleared" | "acknowledged">): string => {
  if (cleared) return acknowledged ? S.alStateCleared : S.alStateClearedNoAck;
  return acknowledged ? S.alStateAcked : S.alStateNeeds;
};

export const stateColor = ({ cleared, acknowledged }: AlarmRow): string =>
  cleared ? palette.success : acknowledged ? palette.teal : palette.danger;

/** How long it lasted, or has lasted so far. */
export const lasted = ({ cleared, startTs, clearTs }: AlarmRow, now: number): string =>
  exactSpanText((cleared ? (clearTs ?? now) : now) - startTs);

/** until 07:05, until Tue 07:05, or until Tue, Mar 5 07:05 */
export const untilLabel = (moment: number, now: number): string => {
  const clock = dateText(moment, "time24");
  return dayOf(moment) === dayOf(now) ? S.alUntil(clock) : S.alUntilDay(nearDayText(moment, now), clock);
};

/** Mar 5, 2025 */
export const alarmDate = (moment: Date | number): string => dateText(moment, "date");

/** @public today 08:05, or Mar 5, 2025 23:59 */
export const alarmWhen = (moment: number, now: number): string =>
  dayOf(moment) === dayOf(now) ? S.alToday(dateText(moment, "time24")) : dateText(moment, "date", "time24");

/** One sentence for a call about an alarm that failed. `fallback` says what did not work. */
export const alarmWhy = (error: unknown, fallback: string, words?: Words): string =>
  whyNotDone(error, fallback, { gone: S.alGone, ...words });
