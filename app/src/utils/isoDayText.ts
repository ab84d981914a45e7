import { dateText } from "./format";

/** A server's "2026-03-04" in the current language. Any other text stays as it is. */
export const isoDayText = (day: string, style: "date" | "weekdayDay" = "date"): string => {
  const noon = Date.parse(`${day}T12:00`);
  return Number.isNaN(noon) ? day : dateText(noon, style);
};
