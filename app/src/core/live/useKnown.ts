import { knownOf } from "@/utils/known";
import type { LiveKey, LiveValue } from "@/utils/services/live/LiveValues";
import { useLive } from "./useLive";

/** The newest reading of a key, and when it was made if its device has been silent since. */
export const useKnown = ({ deviceId, type, key }: LiveKey, fetched?: LiveValue) => {
  const reading = useLive(deviceId, type, key, fetched);
  const presence = useLive(deviceId, "ATTRIBUTES", "active");
  // What a device has answered itself, or was just told, since the server lost it, holds.
  const isAway = presence?.value === "false" && !reading?.isWish && (reading?.ts ?? 0) <= presence.ts;
  const known = knownOf(reading, { isAway });
  return { value: reading?.value, oldSince: known.is === "old" ? known.at : undefined };
};
