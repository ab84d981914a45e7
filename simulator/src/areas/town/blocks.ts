/*
 * Decides what the blocks of the town's plan are used for and gives the shapes of their buildings.
 * `useOf` picks a use, and `buildingsOf` turns it into outlines, laid out in plan units that
 * `place` bends into map points. Random choices are keyed by position and a subject number, so a
 * changed subject or a changed order of the rules gives another town.
 */
import { place, RIVER, SHORE, townness } from "./land";
import { chance, noise } from "./noise";
import { span, type Point } from "./plane";

export type Use = "homes" | "shops" | "works" | "campus" | "park" | "field" | "meadow";

/** The railway runs through the blocks east of this line. */
export const RAILWAY = -10;

/** Grounds of several blocks, which only the larger streets cross. */
export const GROUNDS: readonly {
  name: string;
  use: Use;
  u: number;
  v: number;
  wide: number;
  high: number;
}[] = [
  { name: "Banyan Park", use: "park", u: -4, v: -4, wide: 3, high: 3 },
  { name: "Lotus Gardens", use: "park", u: 1, v: 4, wide: 3, high: 2 },
  { name: "Clock Square", use: "park", u: 1, v: -1, wide: 1, high: 1 },
  { name: "Lighthouse Green", use: "park", u: 7, v: -11, wide: 2, high: 3 },
  { name: "Heron Woods", use: "park", u: -16, v: 4, wide: 4, high: 4 },
  { name: "Cricket Ground", use: "park", u: -7, v: 12, wide: 3, high: 2 },
  { name: "Botanical Garden", use: "park", u: -4, v: -20, wide: 4, high: 3 },
  { name: "Monsoon Park", use: "park", u: 4, v: 16, wide: 3, high: 4 },
  { name: "Maritime College", use: "campus", u: -15, v: -8, wide: 3, high: 2 },
  { name: "General Hospital", use: "campus", u: 2, v: -8, wide: 2, high: 2 },
  { name: "Container Yard", use: "works", u: 7, v: 5, wide: 2, high: 3 },
];

/**
 * The ranges are half-open: Banyan Park, with `u` -4 and `wide` 3, covers the columns -4, -3 and
 * -2.
 */
export const groundAt = (u: number, v: number) =>
  GROUNDS.find((one) => u >= one.u && u < one.u + one.wide && v >= one.v && v < one.v + one.high);

export const isBuilt = (u: number, v: number) => u < SHORE && townness(u + 0.5, v + 0.5) > 0;

/** What the block south-east of the crossing `u`, `v` is used for. */
export function useOf(u: number, v: number): Use | undefined {
  if (!isBuilt(u, v)) {
    // Patches of 2 by 3 blocks share one draw. Below a townness of -0.4 the sum grows, so fields
    // give out first and meadows later: at -0.8 it is at least 0.4, too much for a field.
    const crop = chance(u >> 1, Math.floor(v / 3), 11) + Math.max(0, -townness(u, v) - 0.4);
    return crop < 0.3 ? "field" : crop < 0.5 ? "meadow" : undefined;
  }
  const ground = groundAt(u, v);
  if (ground) return ground.use;
  // Named grounds have gone first; then come the strips of the river and the railway, and about
  // one block in forty at random.
  if (v === RIVER || u === RAILWAY || chance(u, v, 12) < 0.025) return "park";
  if ((u > 4 && v > RIVER && v < 12) || (u > -10 && u < -5 && v > 15 && v < 21)) return "works";
  return townness(u, v) + 0.12 * noise(u / 2, v / 2, 13) > 0.84 ? "shops" : "homes";
}

/** The outline of a rectangle on the plan, bent as the plan is. */
export function outline(u: number, v: number, wide: number, high: number): Point[] {
  // Long sides are split so that they follow the bent plan: a block of 1 by 1 gets 2 pieces a
  // side, while a small house comes to 0 and falls back to 1.
  const steps = Math.ceil(Math.max(wide, high) * 2 - 0.2) || 1;
  // A side leaves out its end point, which is the start of the next side.
  const shares = span(0, steps - 1).map((step) => step / steps);
  return [
    ...shares.map((share) => place(u + share * wide, v)),
    ...shares.map((share) => place(u + wide, v + share * high)),
    ...shares.map((share) => place(u + wide - share * wide, v + high)),
    ...shares.map((share) => place(u, v + high - share * high)),
  ];
}

/** Houses stand in rows along the streets, around a yard; halls fill their block. */
export function buildingsOf(u: number, v: number, use: Use): Point[][] {
  if (use === "park" || use === "field" || use === "meadow") return [];
  const lots = { homes: 5, shops: 4, works: 2, campus: 2 }[use];
  const lot = 0.78 / lots;
  const taken = use === "homes" ? 0.5 + townness(u, v) : 0.9;
  return span(0, lots * lots - 1).flatMap((index) => {
    const [column, row] = [index % lots, Math.floor(index / lots)];
    // A block has at most 5 lots a side, fewer than 7, so no two lots share a pair of numbers.
    const luck = (subject: number) => chance(u * 7 + column, v * 7 + row, subject);
    // For homes these are the middle 3 by 3 lots, mostly left empty as the yard. With 2 lots a
    // side there are none.
    const inner = Math.min(column, row) > 0 && Math.max(column, row) < lots - 1;
    if (luck(14) > (inner ? 0.18 : taken)) return [];
    const least = use === "shops" ? 0.8 : 0.55;
    const [wide, high] = [15, 16].map((subject) => lot * (least + (0.94 - least) * luck(subject))) as [
      number,
      number,
    ];
    // The first building starts at 0.11 and the last ends at 0.11 + 0.78 = 0.89, so both outer
    // rows line up with the block's edge.
    const start = (at: number, size: number) => 0.11 + at * lot + ((lot - size) * at) / (lots - 1);
    const corner = [u + start(column, wide), v + start(row, high)] as const;
    const whole = outline(...corner, wide, high);
    if (luck(17) > 0.4) return [whole];
    // A corner cut out makes an L.
    const cut = [
      [0, 0],
      [1, 0],
      [1, 0.6],
      [0.55, 0.6],
      [0.55, 1],
      [0, 1],
    ] as const;
    // `luck(18)` has one value for the lot, so the L is mirrored as a whole.
    return [
      cut.map(([x, y]) => place(corner[0] + wide * (luck(18) < 0.5 ? x : 1 - x), corner[1] + high * y)),
    ];
  });
}
