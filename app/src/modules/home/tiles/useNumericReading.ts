import { useKnown } from "@/core/live/useKnown";
import * as read from "@/utils/read";
import type { Reading } from "./readings";

/** The reading, kept up to date. */
export const useNumericReading = (deviceId: string, { key, fetched }: Reading) =>
  useKnown({ deviceId, type: "TIMESERIES", key }, read.numeric, fetched);
