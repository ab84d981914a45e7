/*
 * Builds the MapLibre map and feeds it. Loading the module sets up the worker, the limit on image
 * requests and the `tile` protocol once for all maps, which has to come before the first map.
 * `createMap` starts from a style whose shapes and trails are empty; the `show` functions then
 * fill these sources and recolour the tiles in place, so the map is not built again when its
 * content changes.
 */
import {
  addProtocol,
  MapLibreMap,
  setMaxParallelImageRequests,
  setWorkerUrl,
  type GeoJSONSource,
  type StyleSpecification,
} from "maplibre-gl";
// oxlint-disable-next-line import/default -- the bundler gives the address
import workerUrl from "maplibre-gl/dist/maplibre-gl-worker.mjs?worker&url";
import { palette } from "@/config/themes/Ks";
import { colorIn } from "@/config/themes/useDark";
import { engineZoom } from "./MapCamera";
import { shapeFeatures, trailFeatures, type MapShape, type MapTrails } from "./shapes";
import { loadTile } from "./tiles";

setWorkerUrl(workerUrl);
// A browser has six connections to the app's server: two stay free for commands.
setMaxParallelImageRequests(4);
// The content policy doesn't let pages fetch from other servers directly.
addProtocol("tile", async ({ url }, { signal }) => ({
  data: await loadTile(url.slice("tile://".length), signal),
}));

const askAgainAfter = 30_000;

/** At night light and dark change places, water and parks keep their hue, and the ground shines through. */
const tileLook = (dark: boolean) => ({
  "raster-brightness-min": dark ? 1 : 0,
  "raster-brightness-max": dark ? 0.06 : 1,
  "raster-hue-rotate": dark ? 180 : 0,
  "raster-saturation": dark ? -0.4 : 0,
  "raster-opacity": dark ? 0.72 : 1,
});

/**
 * Layers are painted in the order listed, so trails lie above shapes and shapes above tiles.
 * `lines` has no filter: polygons pass through it as well as `insides`, and so get an outline
 * around their fill.
 */
const style: StyleSpecification = {
  version: 8,
  transition: { duration: 0 },
  sources: {
    tiles: { type: "raster", tiles: ["tile://{z}/{x}/{y}"], tileSize: 256, maxzoom: 19 },
    shapes: { type: "geojson", tolerance: 0.1, data: { type: "FeatureCollection", features: [] } },
    trails: { type: "geojson", data: trailFeatures([]) },
  },
  layers: [
    { id: "tiles", type: "raster", source: "tiles" },
    {
      id: "insides",
      type: "fill",
      source: "shapes",
      filter: ["==", ["geometry-type"], "Polygon"],
      paint: { "fill-color": ["get", "color"], "fill-opacity": ["get", "fill"] },
    },
    {
      id: "lines",
      type: "line",
      source: "shapes",
      layout: { "line-cap": "round", "line-join": "round" },
      paint: {
        "line-color": ["get", "color"],
        "line-opacity": ["get", "opacity"],
        "line-width": ["get", "width"],
      },
    },
    {
      id: "trails",
      type: "line",
      source: "trails",
      layout: { "line-join": "round" },
      paint: { "line-width": 3, "line-color": palette.success, "line-opacity": ["get", "opacity"] },
    },
  ],
};

export function createMap(container: HTMLElement, inPage: boolean): MapLibreMap {
  const map = new MapLibreMap({
    container,
    style,
    minZoom: 0,
    maxZoom: engineZoom(19),
    maxPitch: 0,
    touchPitch: false,
    boxZoom: false,
    renderWorldCopies: false,
    attributionControl: false,
    cooperativeGestures: inPage,
    dragRotate: !inPage,
  });
  // `dragRotate` covers only the mouse. Fingers and keys have their own handlers, and pinching
  // must still zoom.
  if (inPage) {
    map.touchZoomRotate.disableRotation();
    map.keyboard.disableRotation();
  }
  // A tile that doesn't come leaves its square blurred or empty.
  let again: ReturnType<typeof setTimeout> | undefined;
  map.on("error", (event) => {
    if (!("tile" in event)) return console.error("map:", event.error);
    // One timer serves however many tiles fail while it runs: ten failures lead to a single
    // refresh. It is cleared before the refresh, so that tiles failing again can start the next
    // wait.
    again ??= setTimeout(() => {
      again = undefined;
      map.refreshTiles("tiles");
    }, askAgainAfter);
  });
  // A refresh still waiting must not reach a removed map.
  map.on("remove", () => clearTimeout(again));
  return map;
}

export function showTheme(map: MapLibreMap, dark: boolean) {
  const look = tileLook(dark);
  // Both looks set the same five properties, so changing to one leaves nothing of the other.
  for (const name of Object.keys(look) as (keyof typeof look)[])
    map.setPaintProperty("tiles", name, look[name]);
}

/**
 * The data last given to each map, as text. Weak keys let go of maps that are no longer used.
 */
const shown = new WeakMap<MapLibreMap, string>();

export function showShapes(map: MapLibreMap, shapes: readonly MapShape[]) {
  // Each distinct colour is looked up once per call and not kept longer, so a later call sees
  // changed colours.
  const colors = new Map<string, string>();
  const features = shapeFeatures(shapes, (color) => {
    if (!colors.has(color)) colors.set(color, colorIn(map.getContainer(), color));
    return colors.get(color)!;
  });
  const text = JSON.stringify(features);
  // Compares content, because a new array may hold equal shapes.
  if (shown.get(map) === text) return;
  shown.set(map, text);
  void map.getSource<GeoJSONSource>("shapes")?.setData(features);
}

export function showTrails(map: MapLibreMap, trails: MapTrails) {
  void map.getSource<GeoJSONSource>("trails")?.setData(trailFeatures(trails));
}
