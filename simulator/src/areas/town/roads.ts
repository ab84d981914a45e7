/*
 * Lays out the streets as stretches one block long between crossings of a grid, where `u` counts
 * eastward and `v` southward. planStreets starts with the diagonals, then asks at each crossing
 * for the street to the south and to the east: kindOf ranks it, exists decides whether it is
 * there, and nameOf names it. Stretches at the water are left out, and reachable drops what is not
 * joined to the crossing "0,0", which the route search in network.ts depends on.
 */
import { groundAt, isBuilt, RAILWAY } from "./blocks";
import { place, RIVER, seaDepth, SHORE, townness } from "./land";
import { word } from "./names";
import { chance } from "./noise";
import { span, type Point } from "./plane";

export type StreetKind = "highway" | "main" | "side" | "lane";

/** A street from one crossing to the next. */
export interface Stretch {
  readonly name: string;
  readonly kind: StreetKind;
  readonly bridge: boolean;
  /** Crossings, as "u,v". */
  readonly from: string;
  readonly to: string;
  readonly path: readonly Point[];
}

export const HIGHWAY = -20;
/** How many blocks from the centre the roads out of town end. */
export const REACH = 150;

/**
 * The path has five points, from one crossing to the other in quarters. bridgeSpan in tileSvg.ts
 * counts on exactly five.
 */
function stretch(name: string, kind: StreetKind, u: number, v: number, east: number, south: number): Stretch {
  return {
    name,
    kind,
    bridge: south > 0 && v === RIVER,
    from: `${u},${v}`,
    to: `${u + east},${v + south}`,
    path: span(0, 4).map((step) => place(u + (east * step) / 4, v + (south * step) / 4)),
  };
}

function kindOf(line: number, southward: boolean): StreetKind {
  if (southward && line === HIGHWAY) return "highway";
  if (southward ? [SHORE, 0, -12].includes(line) : [0, -12, 12].includes(line)) return "main";
  return line % 4 === 0 && !(southward && line === SHORE - 1) ? "side" : "lane";
}

function nameOf(line: number, along: number, kind: StreetKind, southward: boolean) {
  if (kind === "highway") return "Coast Highway";
  if (southward && line === SHORE) return "Marine Drive";
  if (!southward && line === 0) return "Harbour Road";
  if (!southward && (line === RIVER || line === RIVER + 1))
    return line === RIVER ? "North Quay" : "South Quay";
  if (kind !== "lane") return `${word(line + 30)} ${southward ? "Avenue" : "Road"}`;
  // A lane changes its name every 12 blocks. `at` copes with negative quarters: at -5 the quarter
  // is -1, -1 % 2 is -1, and at(-1) takes the last word, "Row" or "Way".
  const quarter = Math.floor(along / 12);
  return `${word(line + quarter * 17)} ${(southward ? ["Street", "Row"] : ["Lane", "Way"]).at(quarter % 2)}`;
}

/** Whether a street leads from the crossing `u`, `v` one block to the south, or to the east. */
function exists(u: number, v: number, kind: StreetKind, southward: boolean) {
  // The block on the street's other side; the block `u`, `v` itself lies to the east or south of
  // it.
  const beside = southward ? ([u - 1, v] as const) : ([u, v - 1] as const);
  const inTown = isBuilt(u, v) || isBuilt(...beside);
  if (kind === "highway") return true;
  if (kind === "main") return inTown || (southward ? u === -12 && Math.abs(v) < 48 : v === 0 || u >= HIGHWAY);
  // Main roads have returned by now, so this limits the smaller bridges to every second side
  // avenue: u = -4 passes, u = -8 does not.
  if (southward && v === RIVER) return kind === "side" && inTown && u % 8 !== 0;
  if (kind === "side") return townness(u, v) > -0.12;
  if (!southward && (v === RIVER || v === RIVER + 1)) return inTown;
  if (!inTown || (!southward && (u === RAILWAY || u === HIGHWAY || u === HIGHWAY - 1))) return false;
  const ground = groundAt(u, v);
  // The same ground on both sides means that the lane would cut through it.
  if (ground && ground === groundAt(...beside)) return false;
  // Long blocks, whose direction changes from quarter to quarter.
  const crosswise = chance(u >> 2, v >> 2, 19) < 0.5 === southward;
  // Crosswise lanes are left out in about 42 of 100 cases, the others in about 4, which makes the
  // blocks long. Separate subjects keep the two directions of a crossing independent.
  return chance(u, v, southward ? 20 : 21) > (crosswise ? 0.42 : 0.04);
}

/** Avenues that cut across the blocks. */
const DIAGONALS = [
  { name: "University Avenue", u: -4, v: -4, east: -1, south: -1, length: 16 },
  { name: "Mill Avenue", u: 0, v: 4, east: -1, south: 1, length: 4 },
  { name: "Fort Avenue", u: 0, v: -12, east: 1, south: -1, length: 9 },
  { name: "Salt Avenue", u: -4, v: 16, east: 1, south: 1, length: 8 },
];

/** Every stretch that can be reached from the middle of the town. */
export function planStreets(): Stretch[] {
  const all = DIAGONALS.flatMap(({ name, u, v, east, south, length }) =>
    span(0, length - 1).map((step) => stretch(name, "side", u + east * step, v + south * step, east, south)),
  );
  for (const u of span(-REACH, SHORE))
    for (const v of span(-REACH, REACH))
      for (const southward of u === SHORE ? [true] : [true, false]) {
        const [line, along] = southward ? [u, v] : [v, u];
        const kind = kindOf(line, southward);
        // Only the distance west, north or south counts. At u = -50 it is at least 50, so just
        // highways and main roads are considered.
        const far = Math.max(-u, Math.abs(v)) > 48;
        if ((far && (kind === "side" || kind === "lane")) || !exists(u, v, kind, southward)) continue;
        const made = stretch(
          nameOf(line, along, kind, southward),
          kind,
          u,
          v,
          Number(!southward),
          Number(southward),
        );
        // One point of the five too near the sea drops the whole stretch. The diagonals skip this
        // test, so their table has to keep them on land.
        if (made.path.every((point) => seaDepth(...point) < -10)) all.push(made);
      }
  return reachable(all);
}

function reachable(all: Stretch[]) {
  const neighbours = new Map<string, string[]>();
  for (const { from, to } of all) {
    neighbours.set(from, [...(neighbours.get(from) ?? []), to]);
    neighbours.set(to, [...(neighbours.get(to) ?? []), from]);
  }
  const reached = new Set(["0,0"]);
  // A Set also hands out what is added while it is being looped over, so this spreads until no new
  // crossing turns up. Testing `from` alone is then enough, because both ends of a stretch are
  // reached together.
  for (const crossing of reached) for (const next of neighbours.get(crossing) ?? []) reached.add(next);
  return all.filter(({ from }) => reached.has(from));
}
