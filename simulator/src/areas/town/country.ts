/*
 * Invents the settlements and roads outside the town from the numbers of grid cells. A rank has
 * its own square grid, with at most one site in a cell, so tiles that show the same settlement
 * work it out alike. Roads join neighbouring cells of a rank, and `countryLinks` ties the ends of
 * the town's roads to nearby towns.
 */
import { place, seaDepth } from "./land";
import { settlementName } from "./names";
import { chance, noise } from "./noise";
import { distance, span, type Frame, type Point } from "./plane";
import { HIGHWAY, REACH } from "./roads";

/** Villages, towns and cities: how far apart they lie, how large they are, and from which zoom they show. */
const RANKS = [
  { apart: 6000, radius: 320, from: 11 },
  { apart: 42_000, radius: 1700, from: 8 },
  { apart: 260_000, radius: 7000, from: 5 },
  { apart: 1_500_000, radius: 14_000, from: 2 },
] as const;

/** The minimum distance between the settlements in the country and the harbour town, in metres. */
const ROOM = 5200;

function siteOf(column: number, row: number, rank: number): Point | undefined {
  const { apart, radius } = RANKS[rank]!;
  // A site keeps 0.15 of a cell away from the borders, so two of one rank are at least 0.3 cells
  // apart: 1800 m for villages.
  const along = (cell: number, subject: number) =>
    (cell + 0.15 + 0.7 * chance(column, row, subject + rank)) * apart;
  const site: Point = [along(column, 60), along(row, 64)];
  // A village needs more than 5200 + 640 = 5840 m from the origin and must lie well inland.
  // Otherwise its cell stays empty.
  return Math.hypot(...site) > ROOM + 2 * radius && seaDepth(...site) < -2 * radius ? site : undefined;
}

function roadBetween(from: Point, to: Point, subject: number, steps: number): Point[] | undefined {
  const [east, south] = [to[0] - from[0], to[1] - from[1]];
  const at = (share: number): Point => {
    // The sine vanishes at both ends, so the road meets both places however the noise bends it.
    const bend =
      Math.sin(share * Math.PI) *
      (0.11 * noise(share * 3, subject, 70) + 0.02 * noise(share * 11, subject, 71));
    return [from[0] + east * share - south * bend, from[1] + south * share + east * bend];
  };
  // The test uses 23 fixed inner points instead of `steps`, so that a road doesn't come and go
  // with the zoom.
  const blocked = span(1, 23).some(
    (step) => Math.hypot(...at(step / 24)) < ROOM || seaDepth(...at(step / 24)) > 0,
  );
  return blocked ? undefined : span(0, steps).map((step) => at(step / steps));
}

let links: Point[][] | undefined;

/** At the ends of the town's own roads, a country road continues to the next town. */
export const countryLinks = () =>
  (links ??= (
    [
      [HIGHWAY, -REACH],
      [HIGHWAY, REACH],
      [-REACH, 0],
    ] as const
  ).flatMap(([u, v]) => {
    const end = place(u, v);
    // Looks through 4 by 4 cells of the town rank around the origin, keeps the sites farther out
    // than the road's end, and takes the nearest. Cell 7 is column 1, row -1.
    const [next] = span(0, 15)
      .flatMap((cell) => [siteOf((cell % 4) - 2, (cell >> 2) - 2, 1)].filter((site) => site !== undefined))
      .filter((site) => (site[0] - end[0]) * end[0] + (site[1] - end[1]) * end[1] > 0)
      .toSorted((a, b) => distance(a, end) - distance(b, end));
    return [next && roadBetween(end, next, v, 120)].filter((road) => road !== undefined);
  }));

/** The settlements around a tile and the roads between them. They are scenery: no vehicle drives there. */
export function countryAround(frame: Frame) {
  return RANKS.flatMap(({ apart, radius, from }, rank) => {
    if (frame.zoom < from) return [];
    // One cell more on each side brings in settlements outside the tile whose edge or roads reach
    // into it.
    const cells = (start: number) =>
      span(Math.floor(start / apart) - 1, Math.floor((start + 256 * frame.pixel) / apart) + 1);
    return cells(frame.x).flatMap((column) =>
      cells(frame.y).flatMap((row) => {
        const at = siteOf(column, row, rank);
        if (!at) return [];
        // About one point for 5 pixels: villages 6000 m apart, at 10 m a pixel, get 120 steps.
        const steps = Math.min(160, Math.ceil(apart / frame.pixel / 5));
        // Looking just east and south gives two neighbours one chance of a road, not two.
        const roads = [siteOf(column + 1, row, rank), siteOf(column, row + 1, rank)].flatMap((next, side) => {
          const wanted = next && rank < 3 && chance(column, row, 72 + side) < 0.75;
          const road = wanted && roadBetween(at, next, column * 31 + row * 2 + side, steps);
          return road ? [road] : [];
        });
        const edge = span(0, 47).map((step): Point => {
          const [east, south] = [Math.cos((step * Math.PI) / 24), Math.sin((step * Math.PI) / 24)];
          // The noise is read around a circle, so the outline closes without a jump.
          const size = radius * (1 + 0.5 * noise(east * 1.6 + column, south * 1.6 + row, 74));
          return [at[0] + east * size, at[1] + south * size];
        });
        return [
          {
            at,
            rank,
            radius,
            edge,
            roads,
            name: settlementName(column, row, 80 + 2 * rank),
            fresh: frame.zoom < from + 2,
            named: apart / frame.pixel > 110 || (column + row) % 2 === 0,
          },
        ];
      }),
    );
  });
}
