import * as read from "@/utils/read";

/** When this phone's notifications arrive without a sound. */
export interface DndConfig {
  readonly enabled: boolean;
  /** Only from `startHour` to `endHour`; otherwise until somebody turns it off. */
  readonly scheduled: boolean;
  readonly startHour: number;
  readonly endHour: number;
}

export const defaultDnd: DndConfig = { enabled: false, scheduled: false, startHour: 22, endHour: 7 };

/** Whether the hour is in [start, end). A start after the end means a period past midnight. */
export const isInHours = (time: Date, start: number, end: number): boolean => {
  const hour = time.getHours();
  return start <= end ? start <= hour && hour < end : start <= hour || hour < end;
};

export const isQuiet = ({ enabled, scheduled, startHour, endHour }: DndConfig, time: Date): boolean =>
  enabled && (!scheduled || isInHours(time, startHour, endHour));

/** A "1" for each hour of the day that is quiet, a "0" for each other. */
export const quietHours = (config: DndConfig): string =>
  Array.from({ length: 24 }, (_, hour) => Number(isQuiet(config, new Date(2000, 0, 1, hour)))).join("");

const hourOr = (value: unknown, other: number) =>
  typeof value === "number" && Number.isInteger(value) && value >= 0 && value < 24 ? value : other;

export const readDnd = (json: unknown): DndConfig => {
  const stored = read.object(json);
  return {
    enabled: stored["enabled"] === true,
    scheduled: stored["scheduled"] === true,
    startHour: hourOr(stored["startHour"], defaultDnd.startHour),
    endHour: hourOr(stored["endHour"], defaultDnd.endHour),
  };
};
