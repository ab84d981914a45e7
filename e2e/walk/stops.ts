import type { World } from "@kestrin/simulator";
import { pathTo, patterns } from "../../app/src/utils/paths";
import { examples } from "./examples";

/** Every page of the app. A pattern that stands for several pages has a stop for each. */
export const allStops = patterns.flatMap((pattern) => {
  const { as: who = "demo", pages = [undefined], values, loadsNothing } = examples[pattern] ?? {};
  return pages.map((page) => ({
    name: page ? pattern.replace(":page", page) : pattern,
    who,
    loadsNothing,
    /** Shows something that somebody must have created first. */
    needsSomething: values !== undefined,
    pathIn: (world: World) => pathTo(pattern, { ...values?.(world, page), ...(page && { page }) } as never),
  }));
});

export type Stop = (typeof allStops)[number];

/** Groups the stops by user and into so many at a time, because one sign-in serves several pages. */
export const inLegs = (stops: readonly Stop[], length: number) =>
  [...new Set(stops.map(({ who }) => who))].flatMap((who) => {
    const all = stops.filter((stop) => stop.who === who);
    return Array.from({ length: Math.ceil(all.length / length) }, (_, leg) => ({
      who,
      stops: all.slice(leg * length, (leg + 1) * length),
    }));
  });
