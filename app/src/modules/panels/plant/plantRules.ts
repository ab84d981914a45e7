import { dayOf } from "@/utils/days";
import { isoDay, isoTime } from "@/utils/format";
import type { PlantAlarm, Shift } from "./plantRecords";

/** From this version on, a panel packs large results and sends reports in slices. */
const packingVersion = [0, 1, 6];

export const atLeast = (version = ""): boolean => {
  const parts = version.split(".").map((part) => (/^\d+$/.test(part) ? Number(part) : 0));
  const difference = packingVersion.map((least, at) => (parts[at] ?? 0) - least).find((step) => step !== 0);
  return (difference ?? 0) >= 0;
};

const isShown = ({ state }: PlantAlarm) => ["unackedActive", "ackedActive", "unackedRtn"].includes(state);

/** Those that need attention: the most urgent first, then the newest. */
export const shownAlarms = (alarms: readonly PlantAlarm[]): PlantAlarm[] =>
  alarms.filter(isShown).toSorted((a, b) => a.priority - b.priority || (b.raisedAt ?? 0) - (a.raisedAt ?? 0));

/** Each tag's most urgent alarm. */
export const worstAlarms = (alarms: readonly PlantAlarm[]): ReadonlyMap<string, PlantAlarm> => {
  const worst = new Map<string, PlantAlarm>();
  for (const alarm of alarms.filter(isShown))
    if (alarm.priority < (worst.get(alarm.tag)?.priority ?? Infinity)) worst.set(alarm.tag, alarm);
  return worst;
};

export const groupOf = (id: string): string => id.slice(0, Math.max(0, id.indexOf(".")));

/** The shift that is running, with the day on which it began. */
export const currentShift = (shifts: readonly Shift[], now: Date | number) => {
  const time = isoTime(now).slice(0, 5);
  const sorted = shifts.toSorted((a, b) => Number(a.start > b.start) - Number(a.start < b.start));
  const begun = sorted.findLast(({ start }) => start <= time);
  return { day: isoDay(begun ? now : dayOf(now, -1)), shift: (begun ?? sorted.at(-1))?.name ?? "" };
};

export const fileNameOf = (name: string): string => {
  const plain = name.replace(/[^\w.-]/g, "_");
  return /^\.*$/.test(plain) ? "report" : plain;
};
