import { use, useCallback, useSyncExternalStore } from "react";
import { MapContext } from "./MapMarker";

/** What depends on the zoom of the map around it, as `MapSight` counts that: drawn again when it differs. */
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
