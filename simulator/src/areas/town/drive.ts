import { wayBetween, type LatLng } from "./network";

export interface Whereabouts extends LatLng {
  readonly kmh: number;
  /** Degrees from north, clockwise. */
  readonly heading: number;
}

const METRES_IN_A_DEGREE = 111_195;
const STOP = 20_000;

/** A tour that goes round for ever along the town's streets, with a short halt at each stop. Gives where it is when. */
export function tourOf(stops: readonly LatLng[]): (time: number) => Whereabouts {
  const legs: { from: LatLng; to: LatLng; begins: number; lasts: number; kmh: number; heading: number }[] =
    [];
  let length = 0;
  const add = (leg: Omit<(typeof legs)[number], "begins">) => {
    legs.push({ ...leg, begins: length });
    length += leg.lasts;
  };

  for (const [place, stop] of stops.entries()) {
    for (const { path, kmh } of wayBetween(stop, stops[place + 1] ?? stops[0]!))
      for (const [index, to] of path.slice(1).entries()) {
        const from = path[index]!;
        const [north, east] = [to.lat - from.lat, (to.lng - from.lng) * Math.cos((to.lat * Math.PI) / 180)];
        const heading = ((Math.atan2(east, north) * 180) / Math.PI + 360) % 360;
        add({ from, to, kmh, heading, lasts: (Math.hypot(north, east) * METRES_IN_A_DEGREE * 3600) / kmh });
      }
    const last = legs.at(-1)!;
    add({ ...last, from: last.to, kmh: 0, lasts: STOP });
  }

  return (time) => {
    const { from, to, begins, lasts, kmh, heading } = legs.findLast((leg) => leg.begins <= time % length)!;
    const part = ((time % length) - begins) / lasts;
    return {
      lat: from.lat + (to.lat - from.lat) * part,
      lng: from.lng + (to.lng - from.lng) * part,
      kmh,
      heading,
    };
  };
}
