import { typedNumber } from "@/utils/typedNumber";
import { twoDigits } from "@/utils/format";

/** A value to compare with: a number where the text reads as one. */
export const numberOrText = (typed: string) => typedNumber(typed) ?? typed.trim();

/** The hour and the minute of "H:M", each where it is a whole number. */
export const partsOfTime = (time: string) =>
  time.split(":").map((part) => (/^\s*\d+\s*$/.test(part) ? Number(part) : undefined));

export const timeText = (hour: number, minute: number) => `${twoDigits(hour)}:${twoDigits(minute)}`;
