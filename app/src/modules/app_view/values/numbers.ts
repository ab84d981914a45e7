import * as read from "@/utils/read";

/** The finite number that a reading or an option is or says; true is 1 and false 0. */
export const numberOrNull = (value: unknown): number | undefined =>
  typeof value === "boolean" ? Number(value) : read.numeric(value);
