/** With a point and no grouping in every language. A dash for what isn't known; just below zero is 0, not -0. */
export const fixed = (value: number | undefined, decimals = 1): string =>
  value === undefined ? "—" : value.toFixed(decimals).replace(/^-(?=[0.]+$)/, "");
