import { round } from "./round";

/** With a point and no grouping in every language, and a dash for what isn't known. */
export const fixed = (value: number | undefined, decimals = 1): string =>
  value === undefined ? "—" : round(value, decimals).toFixed(decimals);

/** Whole numbers with a point, too: 12.0. */
export const withPoint = (value: number): string =>
  Number.isInteger(value) ? value.toFixed(1) : String(value);
