/** Halves go away from zero, as they do on the servers. `Math.round` makes -2 of -2.5. */
export const round = (value: number, decimals = 0): number => {
  const scale = 10 ** decimals;
  return (Math.sign(value) * Math.round(Math.abs(value) * scale)) / scale + 0;
};

/** Without the dust that means and products of fractions leave, as in 21.459999999999997. */
export const dusted = (value: number): number =>
  Number.isInteger(value) ? value : Number(value.toPrecision(12));

export const clamp = (value: number, least: number, most: number): number =>
  Math.min(most, Math.max(least, value));
