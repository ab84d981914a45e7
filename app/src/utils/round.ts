/** Rounds halves away from zero, as the servers do. `Math.round` turns -2.5 into -2. */
export const round = (value: number, decimals = 0): number => {
  const scale = 10 ** decimals;
  return (Math.sign(value) * Math.round(Math.abs(value) * scale)) / scale + 0;
};

/** Removes the rounding errors of means and products, as in 21.459999999999997. */
export const dusted = (value: number): number =>
  Number.isInteger(value) ? value : Number(value.toPrecision(12));

export const clamp = (value: number, least: number, most: number): number =>
  Math.min(most, Math.max(least, value));
