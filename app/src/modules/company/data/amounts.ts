/*
 * Turns bytes, counts of readings and retention periods into short text for the data pages.
 */
import { S } from "@/generated/S";

/** As a number of days. */
export const FOREVER = -1;

export const formatBytes = (bytes: number): string => {
  if (bytes < 1024) return `${bytes} B`;
  const units = ["KB", "MB", "GB", "TB"];
  let value = bytes / 1024;
  // Stops at the last unit, so 2048 TB stays "2048 TB". For 1048576 bytes, 1024 KB becomes "1.0
  // MB".
  for (; value >= 1024 && units.length > 1; units.shift()) value /= 1024;
  return `${value.toFixed(value < 100 ? 1 : 0)} ${units[0]}`;
};

/** A number of readings, as "1.5k" or "12M". */
export const formatPoints = (points: number): string => {
  if (points < 1000) return String(points);
  const [value, unit] = points < 1e6 ? [points / 1000, "k"] : [points / 1e6, "M"];
  return value.toFixed(value < 10 ? 1 : 0) + unit;
};

export const describeDays = (days: number): string => {
  // Must come first, or -1 would be worded as a number of days.
  if (days === FOREVER) return S.cmForever;
  return days % 365 === 0 ? S.cmYears(days / 365) : S.cmDays(days);
};
