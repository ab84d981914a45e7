/*
 * Turns the planned streets into a graph and finds the fastest way through it. The graph is built
 * from townPlan on first use and then kept. Streets hold the indexes of their crossings and
 * crossings hold their streets, so a search can step from one to the other. wayBetween moves both
 * places to their nearest crossings and searches outward by driving time, as Dijkstra's algorithm
 * does.
 */
import { townPlan } from "./plan";
import { distance, toLatLng, type LatLng } from "./plane";
import type { StreetKind } from "./roads";

export { TOWN_CENTER, type LatLng } from "./plane";

/** A street between two crossings, in both directions. */
interface Street {
  readonly name: string;
  readonly kind: StreetKind;
  /** Indexes into the crossings. */
  readonly from: number;
  readonly to: number;
  readonly metres: number;
  /** The speed limit. */
  readonly kmh: number;
  /** With both ends. */
  readonly path: readonly LatLng[];
}

interface Crossing extends LatLng {
  readonly streets: readonly Street[];
}

const SPEEDS: Record<StreetKind, number> = { highway: 80, main: 50, side: 40, lane: 25 };

function buildNetwork(): { readonly crossings: readonly Crossing[]; readonly streets: readonly Street[] } {
  const crossings: (LatLng & { streets: Street[] })[] = [];
  const indexes = new Map<string, number>();
  const indexOf = (key: string, at: LatLng) => {
    // push returns the new length, so one less is the index of the crossing just added. The first
    // street that names a key fixes the crossing's place; later ones only get its index.
    if (!indexes.has(key)) indexes.set(key, crossings.push({ ...at, streets: [] }) - 1);
    return indexes.get(key)!;
  };
  const streets = townPlan().streets.map(({ name, kind, from, to, path: points }): Street => {
    const path = points.map(toLatLng);
    const metres = points.slice(1).reduce((sum, point, index) => sum + distance(point, points[index]!), 0);
    return {
      name,
      kind,
      from: indexOf(from, path[0]!),
      to: indexOf(to, path.at(-1)!),
      metres,
      kmh: SPEEDS[kind],
      path,
    };
  });
  for (const street of streets)
    for (const end of [street.from, street.to]) crossings[end]!.streets.push(street);
  return { crossings, streets };
}

let network: ReturnType<typeof buildNetwork> | undefined;

/** The streets that the tiles show. Each crossing can be reached from every other. */
export const streetNetwork = () => (network ??= buildNetwork());

/** Index of the crossing nearest to a place. */
function nearestCrossing({ lat, lng }: LatLng): number {
  const away = streetNetwork().crossings.map((one) => Math.hypot(one.lat - lat, one.lng - lng));
  return away.indexOf(Math.min(...away));
}

/** The fastest route between the crossings nearest to two places, with each street in the direction of travel. */
export function wayBetween(start: LatLng, end: LatLng): Street[] {
  const { crossings } = streetNetwork();
  const [first, last] = [nearestCrossing(start), nearestCrossing(end)];
  const best = new Map<number, { time: number; by?: Street }>([[first, { time: 0 }]]);
  const open = new Set([first]);
  // Stops once `last` is the quickest open crossing, as its time can no longer improve. With equal
  // ends it never runs and the way is empty. It needs a connected network: reduce throws on an
  // empty `open`.
  for (let here = first; here !== last;) {
    open.delete(here);
    for (const by of crossings[here]!.streets) {
      // The sum of both ends less this one is the other end: on a street from 3 to 8, 3 + 8 - 8 =
      // 3. Times are metres per km/h, good only for comparing.
      const [there, time] = [by.from + by.to - here, best.get(here)!.time + by.metres / by.kmh];
      if (time >= (best.get(there)?.time ?? Infinity)) continue;
      best.set(there, { time, by });
      open.add(there);
    }
    here = [...open].reduce((a, b) => (best.get(a)!.time <= best.get(b)!.time ? a : b));
  }
  const way: Street[] = [];
  for (let here = last; here !== first; here = way[0]!.from) {
    const by = best.get(here)!.by!;
    // A street driven backwards is copied, because the network's own object is shared by all
    // routes.
    way.unshift(by.to === here ? by : { ...by, from: by.to, to: here, path: by.path.toReversed() });
  }
  return way;
}
