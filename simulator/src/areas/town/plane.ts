export interface LatLng {
  readonly lat: number;
  readonly lng: number;
}

const METRES_IN_A_DEGREE = 111_195;

/** Metres north and east from one place to another in the town. */
export const offset = (from: LatLng, to: LatLng) => ({
  north: (to.lat - from.lat) * METRES_IN_A_DEGREE,
  east: (to.lng - from.lng) * METRES_IN_A_DEGREE * Math.cos((to.lat * Math.PI) / 180),
});

export function metresBetween(from: LatLng, to: LatLng) {
  const { north, east } = offset(from, to);
  return Math.hypot(north, east);
}

/** Metres east and south of the town's middle, on the flat sheet that map tiles are cut from. */
export type Point = readonly [x: number, y: number];

export const TOWN_CENTER: LatLng = { lat: 20.5937, lng: 78.9629 };

const degree = Math.PI / 180;
/** Width of the whole sheet, at the scale that it has in the town. */
const sheet = 40_075_016.686 * Math.cos(TOWN_CENTER.lat * degree);
const left = -sheet * (TOWN_CENTER.lng / 360 + 0.5);
const top = -sheet * (0.5 - Math.asinh(Math.tan(TOWN_CENTER.lat * degree)) / (2 * Math.PI));

export const toLatLng = ([x, y]: Point): LatLng => ({
  lat: Math.atan(Math.sinh((0.5 - (y - top) / sheet) * 2 * Math.PI)) / degree,
  lng: ((x - left) / sheet - 0.5) * 360,
});

export const distance = (a: Point, b: Point) => Math.hypot(a[0] - b[0], a[1] - b[1]);

export const metresPerPixel = (zoom: number) => sheet / 2 ** zoom / 256;

/** The square of the sheet that a tile shows. */
export function frameOf(zoom: number, column: number, row: number) {
  const pixel = metresPerPixel(zoom);
  const [x, y] = [left + column * 256 * pixel, top + row * 256 * pixel];
  const toPixels = (point: Point): Point => [(point[0] - x) / pixel, (point[1] - y) / pixel];
  return {
    zoom,
    pixel,
    x,
    y,
    toPixels,
    /** Whether anything within `metres` and `pixels` of a point is on the tile. */
    shows: (point: Point, metres: number, pixels = 24) =>
      Math.max(Math.abs(point[0] - x - 128 * pixel), Math.abs(point[1] - y - 128 * pixel)) <
      metres + (128 + pixels) * pixel,
    path: (points: readonly Point[]) =>
      `M${points
        .map((point) =>
          toPixels(point)
            .map((part) => Math.round(part * 10) / 10)
            .join(" "),
        )
        .join("L")}`,
  };
}

export type Frame = ReturnType<typeof frameOf>;

/** The whole numbers from `first` to `last`. */
export const span = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, index) => first + index);
