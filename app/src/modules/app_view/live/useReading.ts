import { useCallback, useMemo, useSyncExternalStore } from "react";
import type { AppLive } from "./AppLive";
import type { AppReading } from "./Channel";

/** What `select` makes of a reading. The view draws again only when that changes, so it must be a plain value. */
export const useReadingAs = <T>(
  live: AppLive,
  key: string | undefined,
  select: (reading: AppReading | undefined) => T,
): T => {
  const listen = useCallback(
    (listener: () => void) => (key === undefined ? () => undefined : live.listen(key, listener)),
    [live, key],
  );
  return useSyncExternalStore(listen, () => select(live.reading(key)));
};

/** The newest reading under a key, such as `widget.bind.key`. Only views that show it draw again. */
export const useReading = (live: AppLive, key: string | undefined): AppReading | undefined =>
  useReadingAs(live, key, (reading) => reading);

type Keys = readonly (string | undefined)[];

const readingsOf = (live: AppLive, keys: Keys) => {
  let last = keys.map((key) => live.reading(key));
  return {
    listen(this: void, listener: () => void) {
      const stops = keys.map((key) => key && live.listen(key, listener));
      return () => stops.forEach((stop) => stop && stop());
    },
    read(this: void) {
      if (keys.some((key, place) => live.reading(key) !== last[place]))
        last = keys.map((key) => live.reading(key));
      return last;
    },
  };
};

/** The same for the rows, pins or series of one tile, in the order of the keys. */
export const useReadings = (live: AppLive, keys: Keys): readonly (AppReading | undefined)[] => {
  const written = JSON.stringify(keys.map((key) => key ?? ""));
  const { listen, read } = useMemo(() => readingsOf(live, JSON.parse(written) as string[]), [live, written]);
  return useSyncExternalStore(listen, read);
};
