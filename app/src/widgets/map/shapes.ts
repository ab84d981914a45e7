import type { GeoJSONSourceSpecification } from "maplibre-gl";
import { clamp } from "@/utils/round";
import { circlePoints, isOnEarth, type LatLng } from "./geo";

export type MapShape = (
  | { line: readonly LatLng[] }
  | { polygon: readonly LatLng[] }
  | { circle: LatLng; /** In metres. */ radius: number }
) & {
  /** Any CSS colour; the theme's primary one by default. */
  color?: string | undefined;
  /** Of the line or the border, in pixels. */
  width?: number | undefined;
  /** Of the line or the border. */
  opacity?: number | undefined;
  /** Opacity of the inside. */
  fill?: number | undefined;
};

type Features = Extract<GeoJSONSourceSpecification["data"], { type: "FeatureCollection" }>;

const pointsOf = (shape: MapShape) =>
  "circle" in shape
    ? circlePoints(shape.circle, shape.radius, shape.radius > 0 && isOnEarth(shape.circle) ? undefined : 0)
    : ("line" in shape ? shape.line : shape.polygon).filter(isOnEarth);

/** A polygon of two points is the line between them; one point draws nothing. */
export function shapeFeatures(shapes: readonly MapShape[], paint: (color: string) => string): Features {
  const features = shapes.flatMap((shape): Features["features"] => {
    const path = pointsOf(shape).map(({ lat, lng }) => [lng, lat]);
    if (path.length < 2) return [];
    const open = "line" in shape || path.length === 2;
    const { color = "var(--ks-primary)", width = open ? 4 : 2, opacity = 0.85, fill = 0.12 } = shape;
    return [
      {
        type: "Feature",
        properties: { color: paint(color), width, opacity, fill },
        geometry: open
          ? { type: "LineString", coordinates: path }
          : { type: "Polygon", coordinates: [[...path, path[0]!]] },
      },
    ];
  });
  return { type: "FeatureCollection", features };
}

/** The recent positions of things, each with the oldest first. */
export type MapTrails = readonly (readonly LatLng[])[];

/** More shades can't be distinguished, and each one costs time. A gradient would cost the library far more. */
const mostShades = 10;

/** In degrees: about two metres. No receiver is more exact. */
const leastBend = 2e-5;

/** Each point takes time on its way to the library's worker, and for a straight street the two ends are enough. */
function straightened(piece: readonly LatLng[]): readonly LatLng[] {
  const [from, to] = [piece[0]!, piece.at(-1)!];
  const [east, north] = [to.lng - from.lng, to.lat - from.lat];
  const isOnTheWay = ({ lat, lng }: LatLng) => {
    const [x, y] = [lng - from.lng, lat - from.lat];
    const share = clamp((x * east + y * north) / (east ** 2 + north ** 2 || 1), 0, 1);
    return Math.hypot(x - share * east, y - share * north) < leastBend;
  };
  return piece.every(isOnTheWay) ? [from, to] : piece;
}

/** Trails in pieces that fade toward the past. All pieces of one shade are a single feature. */
export function trailFeatures(trails: MapTrails): Features {
  const shades = new Map<number, number[][][]>();
  for (const trail of trails) {
    const path = trail.filter(isOnEarth);
    const step = Math.ceil((path.length - 1) / mostShades);
    for (let end = path.length - 1; end > 0; end -= step) {
      const opacity = (end / path.length) * 0.55 + 0.1;
      if (!shades.has(opacity)) shades.set(opacity, []);
      const piece = straightened(path.slice(Math.max(0, end - step), end + 1));
      shades.get(opacity)!.push(piece.map(({ lat, lng }) => [lng, lat]));
    }
  }
  const features = [...shades].map(([opacity, coordinates]) => ({
    type: "Feature" as const,
    properties: { opacity },
    geometry: { type: "MultiLineString" as const, coordinates },
  }));
  return { type: "FeatureCollection", features };
}
