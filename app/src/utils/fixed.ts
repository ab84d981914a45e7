import { round } from "./round";

/** With a point and no grouping in every language, and a dash for what isn't known. */
export const fixed = (value: number | undefined, decimals = 1): string =>
  value === undefined ? "—" : round(value, decimals).toFixed(decimals);
