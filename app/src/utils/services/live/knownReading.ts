import { knownOf, type Known } from "@/utils/known";
import * as read from "@/utils/read";
import type { LiveValue } from "./LiveValues";

/** What is known of a reading, given the device's `presence` on the server: whether it is active, and since when. */
export const knownReading = (
  reading: LiveValue | undefined,
  presence: LiveValue | undefined,
): Known<string> => {
  if (!reading || !presence || read.onOff(presence.value) !== false) return knownOf(reading);
  const { value, ts, isWish, isAnswer } = reading;
  const isNewer = isWish || (isAnswer && ts > presence.ts);
  // The device can't have reported it after it went offline, whatever its own clock says.
  return isNewer ? knownOf(reading) : knownOf({ value, ts: Math.min(ts, presence.ts) }, { isAway: true });
};
