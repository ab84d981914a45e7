/** The number as every network understands it, "+" and the country code first; `undefined` when it is none. */
export const toE164 = (text: string): string | undefined => {
  const number = text.replace(/[\s().\-/]/g, "").replace(/^00/, "+");
  return /^\+[1-9]\d{6,14}$/.test(number) ? number : undefined;
};
