import { wayAlong, type Way } from "../town/drive";
import { wayBetween, type LatLng } from "../town/network";
import { PLACES, type PlaceName } from "./places";

/** The town is always the same, so its routes are only computed once in a process. */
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

/** A route along the streets, through all of the places in order. */
export function wayThrough(places: readonly PlaceName[]): Way {
  const way =
    ways.get(places.join()) ??
    wayAlong(places.slice(1).flatMap((to, index) => streetsBetween(places[index]!, to)));
  ways.set(places.join(), way);
  return way;
}
