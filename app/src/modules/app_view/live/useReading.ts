import { createContext, use, useCallback, useMemo, useSyncExternalStore } from "react";
import type { AppLive, AppReading } from "./AppLive";
import { InSight, type TileSight } from "./TileSight";

/** The device that a surrounding view already shows as offline. Only its old readings may be shown as values. */
export const TellsSilenceOf = createContext("");

/** A tile far from the screen catches up when it comes near. Only its first value is drawn wherever it is. */
export const listenInSight = (live: AppLive, key: string, sight: TileSight | undefined, draw: () => void) => {
  let isEmpty = live.reading(key) === undefined;
  const stop = live.listen(key, () => {
    if (sight && !isEmpty) sight.show(draw);
    else draw();
    isEmpty = false;
  });
  return () => {
    stop();
    sight?.forget(draw);
  };
};

/** What `select` makes of a reading. The view draws again only when that changes, so it must be a plain value. */
export const useReadingAs = <T>(
  live: AppLive,
  key: string | undefined,
  select: (reading: AppReading | undefined) => T,
): T => {
  const sight = use(InSight);
  const toldOf = use(TellsSilenceOf);
  const listen = useCallback(
    (listener: () => void) =>
      key === undefined ? () => undefined : listenInSight(live, key, sight, listener),
    [live, key, sight],
  );
  return useSyncExternalStore(listen, () => select(live.reading(key, toldOf)));
};

/** The newest reading under a key, such as `widget.bind.key`. Only views that show it draw again. */
export const useReading = (live: AppLive, key: string | undefined): AppReading | undefined =>
  useReadingAs(live, key, (reading) => reading);

type Keys = readonly (string | undefined)[];

const readingsOf = (live: AppLive, keys: Keys, sight: TileSight | undefined, toldOf: string) => {
  const readAll = () => keys.map((key) => live.reading(key, toldOf));
  let last = readAll();
  return {
    listen(this: void, listener: () => void) {
      const stops = keys.map((key) => key && listenInSight(live, key, sight, listener));
      return () => stops.forEach((stop) => stop && stop());
    },
    read(this: void) {
      const now = readAll();
      if (now.some((reading, place) => reading !== last[place])) last = now;
      return last;
    },
  };
};

/** The same for the rows, pins or series of one tile, in the order of the keys. */
export const useReadings = (live: AppLive, keys: Keys): readonly (AppReading | undefined)[] => {
  const sight = use(InSight);
  const toldOf = use(TellsSilenceOf);
  const written = JSON.stringify(keys.map((key) => key ?? ""));
  const { listen, read } = useMemo(
    () => readingsOf(live, JSON.parse(written) as string[], sight, toldOf),
    [live, written, sight, toldOf],
  );
  return useSyncExternalStore(listen, read);
};
