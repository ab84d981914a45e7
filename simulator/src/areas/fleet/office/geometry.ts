import type { LatLng } from "../../town/network";
import { offset } from "../../town/plane";

/** A line from the place to the east crosses the border of a polygon around it an odd number of times. */
export const isInside = ({ lat, lng }: LatLng, corners: readonly LatLng[]) =>
  corners.filter((from, index) => {
    const to = corners.at(index - 1)!;
    if (from.lat > lat === to.lat > lat) return false;
    return lng < from.lng + ((lat - from.lat) * (to.lng - from.lng)) / (to.lat - from.lat);
  }).length %
    2 ===
  1;

export const isNearLine = (place: LatLng, line: readonly LatLng[], metres: number) =>
  line.some((from, index) => {
    const [piece, here] = [offset(from, line[index + 1] ?? from), offset(from, place)];
    const along =
      (here.north * piece.north + here.east * piece.east) / (piece.north ** 2 + piece.east ** 2 || 1);
    const share = Math.min(1, Math.max(0, along));
    return Math.hypot(here.north - share * piece.north, here.east - share * piece.east) <= metres;
  });
