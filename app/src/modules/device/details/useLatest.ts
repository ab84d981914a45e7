/*
 * Loads the latest values of a device and words a single one as it changes live.
 */
import { useLoad } from "@/core/data/useLoad";
import { useKnown } from "@/core/live/useKnown";
import { deviceKey } from "../deviceQueries";
import { fetchLatest, wordsOf, type Reading } from "./readings";

/**
 * The status card and the readings use this same key, and refreshing the device renews it.
 */
export const useLatest = (id: string) =>
  useLoad({ key: deviceKey(id, "latest"), load: ({ client }) => fetchLatest(client, id) });

/** A live reading in words. */
export const useReadingText = (deviceId: string, reading: Reading) =>
  useKnown(
    { deviceId, type: "TIMESERIES", key: reading.key },
    (said) => wordsOf(reading, said),
    reading.fetched,
  );
