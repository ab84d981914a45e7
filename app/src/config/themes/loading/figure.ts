export interface Figure {
  value: number;
  format: (value: number) => string;
}

// A number with at most a short unit. Times, dates, fractions and grouped thousands are not for counting.
const pattern = /^(-?\d+)(?:\.(\d+))?(\s?[^\s\d.,/:]{0,6})$/;

/** The number in a text such as "12.50°C" and how to write others like it; undefined when it is none. */
export const readFigure = (text: string): Figure | undefined => {
  const match = pattern.exec(text.trim());
  if (!match) return undefined;
  const [, whole, fraction = "", unit] = match;
  return { value: Number(`${whole}.${fraction}`), format: (value) => value.toFixed(fraction.length) + unit };
};
