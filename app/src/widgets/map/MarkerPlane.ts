import type { MapLibreMap } from "maplibre-gl";
import type { LatLng } from "./geo";
import styles from "./MapView.module.css";

const planes = new WeakMap<MapLibreMap, MarkerPlane>();

/**
 * The layer with a map's markers. While the map is only dragged, the layer moves as a whole: hundreds of markers follow
 * a finger at the cost of one.
 */
export class MarkerPlane {
  static of(map: MapLibreMap): MarkerPlane {
    if (!planes.has(map)) planes.set(map, new MarkerPlane(map));
    return planes.get(map)!;
  }

  readonly element = document.createElement("div");
  readonly #map: MapLibreMap;
  readonly #markers = new Set<() => void>();
  #laidOut: { origin: LatLng; zoom: number; bearing: number };

  private constructor(map: MapLibreMap) {
    this.#map = map;
    this.#laidOut = this.#sight();
    this.element.className = styles.plane!;
    // Inside the library's own element, so that a drag that starts on a marker still moves the map.
    map.getCanvasContainer().append(this.element);
    map.on("move", () => this.#follow());
    map.on("moveend", () => this.element.toggleAttribute("data-zooming", false));
    this.#follow();
  }

  /** Keeps `marker` at its place, with the right heading, until the returned function is called. */
  pin(marker: HTMLElement, at: LatLng, heading: number | undefined): () => void {
    const place = () => {
      const { origin, bearing } = this.#laidOut;
      const { x, y } = this.#map.project(at).sub(this.#map.project(origin));
      const turn = heading === undefined ? "" : ` rotate(${heading - bearing}deg)`;
      marker.style.transform = `translate(${x}px, ${y}px)${turn}`;
    };
    place();
    this.#markers.add(place);
    return () => void this.#markers.delete(place);
  }

  #sight() {
    return { origin: this.#map.getCenter(), zoom: this.#map.getZoom(), bearing: this.#map.getBearing() };
  }

  #follow() {
    const sight = this.#sight();
    if (sight.zoom !== this.#laidOut.zoom || sight.bearing !== this.#laidOut.bearing) {
      this.#laidOut = sight;
      this.element.toggleAttribute("data-zooming", true);
      for (const place of this.#markers) place();
    }
    const { x, y } = this.#map.project(this.#laidOut.origin);
    this.element.style.transform = `translate(${x}px, ${y}px)`;
  }
}
