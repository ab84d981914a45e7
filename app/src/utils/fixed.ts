import { round } from "./round";

/** With a decimal point and no grouping in every language, and a dash for an unknown value. */
export const fixed = (value: number | undefined, decimals = 1): string =>
  value === undefined ? "—" : round(value, decimals).toFixed(decimals);

/** Whole numbers with a point, too: 12.0. */
export const withPoint = (value: number): string =>
  Number.isInteger(value) ? value.toFixed(1) : String(value);
