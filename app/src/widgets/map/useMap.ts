import type { MapLibreMap } from "maplibre-gl";
import { useEffect, useEffectEvent, useLayoutEffect, useState } from "react";
import { useDark } from "@/config/themes/useDark";
import { libraryHook } from "../libraryHook";
import { useOnScreen } from "../useOnScreen";
import type { LatLng } from "./geo";
import type { MapCamera } from "./MapCamera";
import type { MapShape, MapTrails } from "./shapes";

const useMapLibrary = libraryHook(() => import("./mapLibrary"));

/**
 * The map in `box`, while that is on screen: a web view has few WebGL contexts, and removes the oldest when they run
 * out. `retry` is set if the map could not be created.
 */
export function useMap(
  box: HTMLElement | null,
  label: string,
  camera: MapCamera,
  inPage: boolean,
  shapes: readonly MapShape[],
  trails: MapTrails | undefined,
) {
  const onScreen = useOnScreen(box);
  const library = useMapLibrary(onScreen);
  const dark = useDark(box);
  const [map, setMap] = useState<MapLibreMap>();
  const [failed, setFailed] = useState(false);

  // Also before its style has loaded: until then every map would be called "Map".
  const name = useEffectEvent((made: MapLibreMap) => made.getCanvas().setAttribute("aria-label", label));
  useEffect(() => map?.getCanvas().setAttribute("aria-label", label), [map, label]);

  useEffect(() => {
    if (!box || !library || !onScreen || failed) return;
    let made: MapLibreMap;
    try {
      made = library.createMap(box, inPage);
    } catch (error) {
      console.warn("map:", error);
      // oxlint-disable-next-line react/set-state-in-effect -- only trying tells whether there is WebGL
      return setFailed(true);
    }
    name(made);
    const detach = camera.attach(made);
    made.on("style.load", () => setMap(made));
    return () => {
      setMap(undefined);
      detach();
      made.remove();
    };
  }, [box, library, onScreen, failed, camera, inPage]);

  // Before the first frame: a dark page never flashes a light map.
  useLayoutEffect(() => {
    if (!map) return;
    library?.showTheme(map, dark);
    library?.showShapes(map, shapes);
  }, [library, map, dark, shapes]);

  useEffect(() => {
    if (!map || !trails) return undefined;
    // In a task of their own: handing hundreds to the library takes as long as moving their markers.
    const timer = setTimeout(() => library?.showTrails(map, trails));
    return () => clearTimeout(timer);
  }, [library, map, trails]);

  return { map, retry: failed ? () => setFailed(false) : undefined };
}

/** A double tap zooms, and is no tap. */
const doubleTapTime = 280;

export function useMapTap(map: MapLibreMap | undefined, onTap: ((at: LatLng) => void) | undefined) {
  const tap = useEffectEvent((at: LatLng) => onTap?.(at));
  useEffect(() => {
    if (!map) return;
    let waiting: ReturnType<typeof setTimeout> | undefined;
    const forget = () => clearTimeout(waiting);
    const listeners = [
      map.on("click", ({ lngLat, originalEvent: { target, detail } }) => {
        if (target !== map.getCanvas() || detail > 1) return;
        const { lat, lng } = lngLat.wrap();
        waiting = setTimeout(() => tap({ lat, lng }), doubleTapTime);
      }),
      map.on("dblclick", forget),
      map.on("zoomstart", ({ originalEvent }) => originalEvent && forget()),
    ];
    return () => {
      forget();
      for (const listener of listeners) listener.unsubscribe();
    };
  }, [map]);
}
