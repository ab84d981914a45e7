import * as read from "@/utils/read";

// Readers that only designs need. A value of another type counts as absent.

/** Also an empty one. */
export const anyText = (value: unknown): string | undefined =>
  typeof value === "string" ? value : undefined;

export const aboveZero = (value: unknown): number | undefined => {
  const number = read.decimal(value);
  return number !== undefined && number > 0 ? number : undefined;
};
