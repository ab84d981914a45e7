import { wayBetween, type LatLng } from "../town/network";
import { offset, PLACES, type PlaceName } from "./places";

/** A straight piece of street. Times and distances count from the start of its way, at the speed of the signs. */
interface Stretch {
  readonly from: LatLng;
  readonly to: LatLng;
  readonly kmh: number;
  readonly heading: number;
  readonly begins: number;
  readonly lasts: number;
  readonly kmBefore: number;
}

export interface Way {
  readonly stretches: readonly Stretch[];
  readonly lasts: number;
  readonly km: number;
}

/** The town is the same in every world, so its ways are looked for once in a process. */
const hops = new Map<string, ReturnType<typeof wayBetween>>();
const ways = new Map<string, Way>();

function streetsBetween(from: PlaceName, to: PlaceName): { path: readonly LatLng[]; kmh: number }[] {
  if (from > to)
    return streetsBetween(to, from)
      .map(({ path, kmh }) => ({ path: path.toReversed(), kmh }))
      .toReversed();
  const streets = hops.get(from + to) ?? wayBetween(PLACES[from], PLACES[to]);
  hops.set(from + to, streets);
  return streets;
}

/** Along the streets, past each of the places in turn. */
export function wayThrough(places: readonly PlaceName[]): Way {
  const known = ways.get(places.join());
  if (known) return known;
  const stretches: Stretch[] = [];
  let [begins, kmBefore] = [0, 0];
  for (const { path, kmh } of places.slice(1).flatMap((to, index) => streetsBetween(places[index]!, to)))
    for (const [index, to] of path.slice(1).entries()) {
      const from = path[index]!;
      const { north, east } = offset(from, to);
      const km = Math.hypot(north, east) / 1000;
      if (km === 0) continue;
      const heading = ((Math.atan2(east, north) * 180) / Math.PI + 360) % 360;
      const lasts = (km / kmh) * 3_600_000;
      stretches.push({ from, to, kmh, heading, begins, lasts, kmBefore });
      begins += lasts;
      kmBefore += km;
    }
  const way = { stretches, lasts: begins, km: kmBefore };
  ways.set(places.join(), way);
  return way;
}

/** Where one is after a share of the way's time, from 0 to 1. */
export function along({ stretches, lasts: whole }: Way, share: number) {
  const time = share * whole;
  let [low, high] = [0, stretches.length - 1];
  while (low < high) {
    const middle = (low + high + 1) >> 1;
    if (stretches[middle]!.begins <= time) low = middle;
    else high = middle - 1;
  }
  const { from, to, kmh, heading, begins, lasts, kmBefore } = stretches[low]!;
  const part = (time - begins) / lasts;
  return {
    lat: from.lat + (to.lat - from.lat) * part,
    lng: from.lng + (to.lng - from.lng) * part,
    kmh,
    heading,
    km: kmBefore + (kmh * (time - begins)) / 3_600_000,
  };
}
