import { numeric } from "./read";

/** The zeros of the scripts that the app supports; their other digits follow. */
const zeros = [0x0660, 0x06f0, 0x0966, 0x0be6, 0x0c66, 0x0ce6, 0x0d66, 0xff10];

const plainDigit = (digit: string) => {
  const code = digit.charCodeAt(0);
  const zero = zeros.findLast((first) => first <= code);
  return zero !== undefined && code - zero < 10 ? String(code - zero) : digit;
};

/** 0 to 9 in place of the digits of other languages. */
export const withPlainDigits = (text: string): string => text.replaceAll(/[^\P{Nd}0-9]/gu, plainDigit);

/** Text that is copied from a message, a web page or the phone's contacts may contain invisible characters. */
export const withoutMarks = (text: string): string =>
  text.replaceAll(/[\u00ad\u200b\u2060\ufeff\p{Bidi_Control}]/gu, "");

const grouped = /^[+-]?[1-9]\d{0,2}(,\d{2,3})*,\d{3}(\.\d*)?$/;

/**
 * The numbers that a typed text can mean. A comma is a decimal point to some people and separates thousands for others:
 * "12,5" and "1,25,000" are one number each, but "10,000" is ten thousand or ten.
 */
export function numbersMeant(typed: string): number[] {
  // Wide Chinese signs and blanks of all widths become plain ones.
  const text = withPlainDigits(withoutMarks(typed).normalize("NFKC"))
    .trim()
    .replace(/^[\u2212\u2013]/, "-")
    .replaceAll(/(?<=\d) (?=\d{3}(?!\d))/g, "")
    // An Arabic keyboard has a comma, a point and a mark for thousands of its own.
    .replaceAll("\u060c", ",")
    .replaceAll("\u066c", "")
    .replace("\u066b", ".");
  const readings = [...(grouped.test(text) ? [text.replaceAll(",", "")] : []), text.replace(",", ".")];
  return readings.map(numeric).filter((number) => number !== undefined);
}

/** The typed number, if only one is possible. */
export const typedNumber = (typed: string): number | undefined => {
  const [number, other] = numbersMeant(typed);
  return other === undefined ? number : undefined;
};

/** Undefined unless both numbers are valid coordinates. */
export const typedPlace = (typed: { readonly lat: string; readonly lng: string }) => {
  const degrees = (text: string, most: number) =>
    numbersMeant(text).find((number) => Math.abs(number) <= most);
  const [lat, lng] = [degrees(typed.lat, 90), degrees(typed.lng, 180)];
  return lat === undefined || lng === undefined ? undefined : { lat, lng };
};
