/** A whole number as it was typed: decimal, or hexadecimal after "0x". Anything else gives the fallback. */
export const parseIntHex = (typed: string, fallback = 0): number => {
  const text = typed.trim();
  const number = /^(0x[\da-f]+|[+-]?\d+)$/i.test(text) ? Number(text) : NaN;
  return Number.isSafeInteger(number) ? number : fallback;
};
