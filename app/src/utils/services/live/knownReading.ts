import { knownOf, type Known } from "@/utils/known";
import * as read from "@/utils/read";
import type { LiveValue } from "./LiveValues";

/** What a device has said, by what the server has said of its `presence`: whether it is active, and since when. */
export const knownReading = (
  reading: LiveValue | undefined,
  presence: LiveValue | undefined,
): Known<string> => {
  if (!reading || !presence || read.onOff(presence.value) !== false) return knownOf(reading);
  const { value, ts, isWish, isAnswer } = reading;
  const isNewer = isWish || (isAnswer && ts > presence.ts);
  // It can't have said it later than that, whatever its own clock tells.
  return isNewer ? knownOf(reading) : knownOf({ value, ts: Math.min(ts, presence.ts) }, { isAway: true });
};
