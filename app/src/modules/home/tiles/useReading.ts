import { useLive } from "@/core/live/useLive";
import * as read from "@/utils/read";
import type { Reading } from "./readings";

/** The reading as it goes on. */
export const useReading = (deviceId: string, { key, fetched }: Reading) =>
  read.numeric(useLive(deviceId, "TIMESERIES", key, fetched)?.value) ?? Number(fetched?.value);
