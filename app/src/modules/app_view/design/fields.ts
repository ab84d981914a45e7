import * as read from "@/utils/read";

// What a design asks of its readers beyond the usual. A value of another type counts as absent.

/** Also an empty one. */
export const anyText = (value: unknown): string | undefined =>
  typeof value === "string" ? value : undefined;

export const aboveZero = (value: unknown): number | undefined => {
  const number = read.decimal(value);
  return number !== undefined && number > 0 ? number : undefined;
};

/** A number without its fraction, or a text that is a whole number. */
export const integer = (value: unknown): number | undefined =>
  read.whole(typeof value === "string" && /^\s*[+-]?\d+\s*$/.test(value) ? Number(value) : value);
