import { numeric } from "./read";

const grouped = /^[+-]?[1-9]\d{0,2}(,\d{2,3})*,\d{3}(\.\d*)?$/;

/**
 * The numbers that people may mean by what they typed. A comma is a decimal point to some and stands between
 * thousands for others: "12,5" and "1,25,000" are one number each, but "10,000" is ten thousand or ten.
 */
export function numbersMeant(typed: string): number[] {
  const text = typed
    .trim()
    // An Arabic keyboard has digits, a point and a mark for thousands of its own.
    .replaceAll(/[\u0660-\u0669\u06f0-\u06f9]/g, (digit) => String(digit.charCodeAt(0) % 16))
    .replaceAll("\u066c", "")
    .replace("\u066b", ".");
  const readings = [...(grouped.test(text) ? [text.replaceAll(",", "")] : []), text.replace(",", ".")];
  return readings.map(numeric).filter((number) => number !== undefined);
}

/** What a person typed, where that is one number and no other. */
export const typedNumber = (typed: string): number | undefined => {
  const [number, other] = numbersMeant(typed);
  return other === undefined ? number : undefined;
};

/** Undefined unless both numbers name a place on earth. */
export const typedPlace = (typed: { readonly lat: string; readonly lng: string }) => {
  const degrees = (text: string, most: number) =>
    numbersMeant(text).find((number) => Math.abs(number) <= most);
  const [lat, lng] = [degrees(typed.lat, 90), degrees(typed.lng, 180)];
  return lat === undefined || lng === undefined ? undefined : { lat, lng };
};
