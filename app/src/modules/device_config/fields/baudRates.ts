/**
 * Choices from 1200 to 115200, each labelled with its bare digits.
 */
export const baudRates = [1200, 2400, 4800, 9600, 19_200, 38_400, 57_600, 115_200].map((rate) => ({
  value: rate,
  label: String(rate),
}));
