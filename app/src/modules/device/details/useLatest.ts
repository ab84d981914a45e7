import { useLoad } from "@/core/data/useLoad";
import { useKnown } from "@/core/live/useKnown";
import { deviceKey } from "../deviceQueries";
import { fetchLatest, figureOf, type Reading } from "./readings";

export const useLatest = (id: string) =>
  useLoad({ key: deviceKey(id, "latest"), load: ({ client }) => fetchLatest(client, id) });

/** A reading in words, as it goes on. */
export const useReadingText = (deviceId: string, { key, fetched, text }: Reading) => {
  const inWords = (said: string) => {
    const figure = figureOf(said);
    return figure === undefined ? said : text(figure);
  };
  return useKnown({ deviceId, type: "TIMESERIES", key }, inWords, fetched);
};
