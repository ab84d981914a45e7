import type { MapLibreMap } from "maplibre-gl";
import { clamp } from "@/utils/round";
import { homeCenter, isOnEarth, type LatLng } from "./geo";

type Padding = number | { top: number; right: number; bottom: number; left: number };

/** Zoom levels are those of the tiles, 0 to 19. */
export type MapSight =
  | { center: LatLng; zoom?: number | undefined; bearing?: number }
  | {
      fit: readonly LatLng[];
      /** In pixels. */
      padding?: Padding | undefined;
      /** For points that are all at the same place. */
      zoom?: number | undefined;
    };

/** The library counts in tiles of 512 pixels, ours have 256: its zoom is one less. */
export const engineZoom = (zoom: number): number => zoom - 1;

const streetZoom = 15;
const closestFit = 18;

/**
 * The camera of a map. It outlives the rendered map: a move that is requested off screen is applied when the map is
 * shown.
 */
export class MapCamera {
  #map: MapLibreMap | undefined;
  #waiting: MapSight[];
  #goal: MapSight | undefined;

  constructor(start?: MapSight) {
    this.#waiting = [{ center: homeCenter, zoom: 4 }];
    if (start) this.#waiting.push("center" in start ? { ...start, zoom: start.zoom ?? streetZoom } : start);
  }

  get zoom(): number {
    return this.#map ? this.#map.getZoom() + 1 : 0;
  }

  /** Without a zoom, the current one stays. */
  moveTo(center: LatLng, zoom?: number) {
    this.#look({ center, zoom });
  }

  /** Shows all points; a single one at street level. Without points nothing moves. */
  fit(points: readonly LatLng[], padding?: Padding) {
    this.#look({ fit: points, padding });
  }

  /** Moves no further than it takes to have `place` within the padding. */
  reveal(place: LatLng, padding: Padding) {
    if (!this.#map) return;
    const { clientWidth, clientHeight } = this.#map.getContainer();
    const { top, right, bottom, left } = paddingWithin(this.#map.getContainer(), padding);
    const { x, y } = this.#map.project(place);
    const [inX, inY] = [clamp(x, left, clientWidth - right), clamp(y, top, clientHeight - bottom)];
    this.#map.panBy([x - inX, y - inY], motion);
  }

  /** Controls `map` until the returned function is called. */
  attach(map: MapLibreMap): () => void {
    for (const sight of this.#waiting) look(map, sight, false);
    this.#map = map;
    this.#waiting = [];
    return () => {
      // An interrupted move still reaches its goal.
      const going = map.isMoving() && this.#goal ? [this.#goal] : [];
      this.#waiting = [
        { center: map.getCenter(), zoom: map.getZoom() + 1, bearing: map.getBearing() },
        ...going,
      ];
      this.#map = this.#goal = undefined;
    };
  }

  #look(sight: MapSight) {
    if (!this.#map) {
      // A tracker may be followed off screen for hours: of the moves that keep the zoom, the last is enough.
      this.#waiting = [...this.#waiting.filter((old) => "fit" in old || old.zoom !== undefined), sight];
      return;
    }
    look(this.#map, sight, true);
    this.#goal = sight;
    void this.#map.once("moveend", () => (this.#goal = undefined));
  }
}

const motion = { duration: 450 };

function look(map: MapLibreMap, sight: MapSight, animate: boolean) {
  if ("center" in sight) {
    const { center, zoom, bearing = map.getBearing() } = sight;
    if (isOnEarth(center))
      map.easeTo({
        ...motion,
        animate,
        center,
        bearing,
        zoom: zoom === undefined ? map.getZoom() : engineZoom(zoom),
      });
    return;
  }
  const points = sight.fit.filter(isOnEarth);
  const [first] = points;
  if (!first) return;
  const [southWest, northEast] = [Math.min, Math.max].map((pick) =>
    points.reduce((a, b) => ({ lat: pick(a.lat, b.lat), lng: pick(a.lng, b.lng) })),
  ) as [LatLng, LatLng];
  if (southWest.lat === northEast.lat && southWest.lng === northEast.lng)
    return look(map, { center: first, zoom: sight.zoom ?? streetZoom }, animate);
  map.fitBounds([southWest, northEast], {
    ...motion,
    animate,
    linear: true,
    maxZoom: engineZoom(closestFit),
    padding: paddingWithin(map.getContainer(), sight.padding ?? 48),
  });
}

/** In a small map the padding shrinks: if no room was left, the library would not move at all. */
function paddingWithin({ clientWidth, clientHeight }: HTMLElement, padding: Padding) {
  const { top, right, bottom, left } =
    typeof padding === "number" ? { top: padding, right: padding, bottom: padding, left: padding } : padding;
  const share = Math.min(
    1,
    (clientWidth * 0.7) / (left + right || 1),
    (clientHeight * 0.7) / (top + bottom || 1),
  );
  return { top: top * share, right: right * share, bottom: bottom * share, left: left * share };
}
