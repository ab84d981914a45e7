import { useKnown } from "@/core/live/useKnown";
import * as read from "@/utils/read";
import { useOldAge } from "@/widgets/useOldAge";
import type { Reading } from "./readings";

/** The reading as it goes on, and its age once the device is silent. */
export const useReading = (deviceId: string, { key, fetched }: Reading) => {
  const { value, oldSince } = useKnown({ deviceId, type: "TIMESERIES", key }, fetched);
  return { value: read.numeric(value) ?? Number(fetched?.value), age: useOldAge(oldSince) };
};
