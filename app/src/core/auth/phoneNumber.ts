/** The international form of a number (E.164), with "+" and the country code; `undefined` if it isn't one. */
export const toE164 = (text: string): string | undefined => {
  const number = text.replace(/[\s().\-/]/g, "").replace(/^00/, "+");
  return /^\+[1-9]\d{6,14}$/.test(number) ? number : undefined;
};
