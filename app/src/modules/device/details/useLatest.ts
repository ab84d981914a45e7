import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { useLive } from "@/core/live/useLive";
import { deviceKey } from "../deviceQueries";
import { fetchLatest, figureOf, type Reading } from "./readings";

export const useLatest = (id: string) => {
  const { client } = useServices();
  return useLoad({ key: deviceKey(id, "latest"), load: () => fetchLatest(client, id) });
};

/** A reading in words as it is now, and when it was made. */
export const useReading = (id: string, { key, fetched, text }: Reading) => {
  const { value = "", ts } = useLive(id, "TIMESERIES", key, fetched) ?? fetched;
  const figure = figureOf(value);
  return { words: figure === undefined ? value : text(figure), ts };
};
