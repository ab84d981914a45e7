import { wayBetween, type LatLng } from "./network";
import { offset } from "./plane";

export interface Whereabouts extends LatLng {
  readonly kmh: number;
  /** Degrees from north, clockwise. */
  readonly heading: number;
}

/** A straight piece of street. Times and distances count from the start of its route, at the speed limit. */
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

/** A route along several streets in order. */
export function wayAlong(
  streets: readonly { readonly path: readonly LatLng[]; readonly kmh: number }[],
): Way {
  const stretches: Stretch[] = [];
  let [begins, kmBefore] = [0, 0];
  for (const { path, kmh } of streets)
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
  return { stretches, lasts: begins, km: kmBefore };
}

/** The position after a share of the route's time, from 0 to 1. */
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

const STOP = 20_000;

/** An endless tour along the town's streets, with a short stop at each place. Returns the position at a time. */
export function tourOf(stops: readonly LatLng[]): (time: number) => Whereabouts {
  let length = 0;
  const legs = stops.map((stop, place) => {
    const way = wayAlong(wayBetween(stop, stops[place + 1] ?? stops[0]!));
    const begins = length;
    length += way.lasts + STOP;
    return { way, begins };
  });
  return (time) => {
    const { way, begins } = legs.findLast((leg) => leg.begins <= time % length)!;
    const share = ((time % length) - begins) / way.lasts;
    const place = along(way, Math.min(1, share));
    return share < 1 ? place : { ...place, kmh: 0 };
  };
}
