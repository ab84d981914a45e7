import type { GeoJSONSourceSpecification } from "maplibre-gl";
import { circlePoints, isOnEarth, type LatLng } from "./geo";

export type MapShape = (
  | { line: readonly LatLng[] }
  /** Many that look alike: far cheaper than a shape for each. */
  | { lines: readonly (readonly LatLng[])[] }
  | { polygon: readonly LatLng[] }
  | { circle: LatLng; /** In metres. */ radius: number }
) & {
  /** Any CSS colour; the theme's primary unless given. */
  color?: string | undefined;
  /** Of the line or the border, in pixels. */
  width?: number | undefined;
  /** Of the line or the border. */
  opacity?: number | undefined;
  /** Opacity of the inside. */
  fill?: number | undefined;
};

type Features = Extract<GeoJSONSourceSpecification["data"], { type: "FeatureCollection" }>;

const pointsOf = (shape: Exclude<MapShape, { lines: unknown }>) =>
  "circle" in shape
    ? circlePoints(shape.circle, shape.radius, shape.radius > 0 && isOnEarth(shape.circle) ? undefined : 0)
    : ("line" in shape ? shape.line : shape.polygon).filter(isOnEarth);

const pathOf = (points: readonly LatLng[]) => points.map(({ lat, lng }) => [lng, lat]);

/** A polygon of two points is the line between them; one point draws nothing. */
function geometryOf(shape: MapShape) {
  if ("lines" in shape) {
    const lines = shape.lines.map((line) => pathOf(line.filter(isOnEarth)));
    return { type: "MultiLineString" as const, coordinates: lines.filter((line) => line.length > 1) };
  }
  const path = pathOf(pointsOf(shape));
  if (path.length < 2) return undefined;
  return "line" in shape || path.length === 2
    ? { type: "LineString" as const, coordinates: path }
    : { type: "Polygon" as const, coordinates: [[...path, path[0]!]] };
}

export function shapeFeatures(shapes: readonly MapShape[], paint: (color: string) => string): Features {
  const features = shapes.flatMap((shape): Features["features"] => {
    const geometry = geometryOf(shape);
    if (!geometry) return [];
    const usualWidth = geometry.type === "Polygon" ? 2 : 4;
    const { color = "var(--ks-primary)", width = usualWidth, opacity = 0.85, fill = 0.12 } = shape;
    return [{ type: "Feature", properties: { color: paint(color), width, opacity, fill }, geometry }];
  });
  return { type: "FeatureCollection", features };
}
