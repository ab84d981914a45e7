import { palette } from "@/config/themes/Ks";
import { S } from "@/generated/S";
import { nearDayText } from "@/utils/days";
import { dateText, exactSpanText } from "@/utils/format";
import * as read from "@/utils/read";
import { round } from "@/utils/round";
import type { ParetoBar, StopRow, StopState } from "./Downtime";

const reasonWords = new Map<string | undefined, () => string>([
  ["breakdown", () => S.dtRsBreakdown],
  ["material", () => S.dtRsMaterial],
  ["tooling", () => S.dtRsTooling],
  ["setup", () => S.dtRsSetup],
  ["quality", () => S.dtRsQuality],
  ["people", () => S.dtRsPeople],
  ["power", () => S.dtRsPower],
  ["break", () => S.dtRsBreak],
  ["maintenance", () => S.dtRsMaintenance],
  ["other", () => S.dtRsOther],
]);

/** A standard reason reads in the phone's language, any other as the company wrote it. */
export const reasonName = <Label>(key: string | undefined, label: Label) => reasonWords.get(key)?.() ?? label;

export const stopLook = (state: StopState) =>
  ({
    fault: { label: S.plStFault, color: palette.danger },
    setup: { label: S.plStSetup, color: palette.violet },
    idle: { label: S.plStIdle, color: palette.warning },
  })[state];

export const barName = ({ state, reasonKey, label }: ParetoBar): string =>
  state
    ? { fault: S.dtUnFault, setup: S.dtUnSetup, idle: S.dtUnIdle }[state]
    : (reasonName(reasonKey, label) ?? S.dtRsOther);

export const percent = (share: number): number => round(share * 100);

export const barFigures = ({ ms, count }: ParetoBar, share: number): string =>
  `${exactSpanText(ms)} · ${count}× · ${percent(share)}%`;

export const lostText = (downMs: number): string =>
  downMs < 1 ? S.dtLostNone : S.dtLost(exactSpanText(downMs));

export const stopTimes = ({ start, end, ms }: StopRow, now: number): string =>
  `${nearDayText(start, now)} ${dateText(start, "time")} · ${(end === undefined ? S.dtStill : S.dtFor)(exactSpanText(ms))}`;

/** Anything but a plain date is shown as it came. */
export const shiftDayText = (day: string): string => {
  const midnight = day.length === 10 ? read.time(day) : undefined;
  return midnight === undefined ? day : dateText(midnight, "weekdayDay");
};
