import { knownAs, type Known } from "@/utils/known";
import { knownReading } from "@/utils/services/live/knownReading";
import type { LiveKey, LiveValue } from "@/utils/services/live/LiveValues";
import { useLive } from "./useLive";

/** The newest reading of a key, parsed by `read`. It counts as old once its device has fallen silent. */
export const useKnown = <T>(
  { deviceId, type, key }: LiveKey,
  read: (said: string) => T | undefined,
  fetched?: LiveValue,
): Known<T> => {
  const reading = useLive(deviceId, type, key, fetched);
  return knownAs(knownReading(reading, useLive(deviceId, "ATTRIBUTES", "active")), read);
};
