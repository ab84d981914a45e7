import { use, useCallback, useSyncExternalStore } from "react";
import { MapContext } from "./MapMarker";

/**
 * A value that depends on the zoom of the surrounding map, in the levels of `MapSight`. The view renders again when it
 * changes.
 */
export const useByZoom = <T extends number | string>(of: (zoom: number) => T): T => {
  const map = use(MapContext);
  const subscribe = useCallback(
    (listener: () => void) => {
      map?.on("zoom", listener);
      return () => void map?.off("zoom", listener);
    },
    [map],
  );
  return useSyncExternalStore(subscribe, () => of(map ? map.getZoom() + 1 : 0));
};
