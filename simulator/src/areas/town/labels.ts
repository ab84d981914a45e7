/*
 * Chooses which names the map shows at a zoom, and where. `candidates` lists them by importance,
 * and `choose` goes through that list once and keeps a label if it has room. The result is held
 * per zoom in `chosen`, so the work is done once and later tiles use the same labels.
 */
import { GROUNDS, RAILWAY } from "./blocks";
import { place, RIVER, SHORE } from "./land";
import { RIVER_NAME, TOWN_NAME } from "./names";
import { chance } from "./noise";
import { townPlan } from "./plan";
import { distance, metresPerPixel, span, type Point } from "./plane";
import type { StreetKind } from "./roads";

export interface Label {
  readonly text: string;
  readonly at: Point;
  /**
   * In pixels; `choose` reckons a letter to be 0.55 of this wide.
   */
  readonly size: number;
  readonly color: string;
  /** In radians. */
  readonly angle?: number;
  /**
   * Extra pixels for a letter, added to its width.
   */
  readonly spacing?: number;
  readonly onWater?: boolean;
}

const QUARTERS = [
  ["OLD TOWN", 4, -3],
  ["DOCKLANDS", 4.5, 10],
  ["WEAVERS HILL", -7, -15],
  ["NORTH BEACH", 4, -22],
  ["TEMPLE SIDE", -6, 7],
  ["SALT PANS", 1, 22],
  ["WESTGATE", -18, -3],
  ["MILL FIELDS", -15, 15],
] as const;

/**
 * The zoom from which streets of a kind carry names. It ranks them too: a draw below 1 is added to
 * it, so highways stay ahead of main streets.
 */
const STREET_NAMES_FROM: Record<StreetKind, number> = { highway: 13, main: 14, side: 15, lane: 16 };

/**
 * The arctangent stays within a quarter turn either way, so the name of a street that runs west
 * isn't upside down.
 */
function angleOf([fromX, fromY]: Point, [toX, toY]: Point) {
  return Math.atan((toY - fromY) / (toX - fromX));
}

/** All possible labels at a zoom, the most important first. */
function candidates(zoom: number): Label[] {
  const water = { color: "#4579a0", size: 12, spacing: 1, onWater: true };
  const within = (first: number, last: number, labels: Label[]) =>
    zoom >= first && zoom <= last ? labels : [];
  // The order is the priority: what stands earlier takes its room first.
  return [
    ...within(3, 13, [
      { text: TOWN_NAME, at: place(-2, -1), size: Math.min(18, zoom + 8), color: "#2f3542" },
    ]),
    ...within(
      13,
      15,
      QUARTERS.map(([text, u, v]) => ({
        text,
        at: place(u, v),
        size: zoom - 3.5,
        color: "#6d7384",
        spacing: 1.2,
      })),
    ),
    ...within(11, 15, [
      { ...water, text: "Neelam Bay", at: place(SHORE + 12 * 2 ** Math.max(0, 12.5 - zoom) + 4, -3) },
    ]),
    ...within(15, 19, [
      { ...water, text: "Inner Harbour", at: place(SHORE + 2.8, 2.6) },
      { text: "Central Station", at: place(RAILWAY + 0.5, -1.5), size: 11, color: "#4d5fa8" },
      ...[-26, -15, -6, 2].map((u) => ({
        ...water,
        text: RIVER_NAME,
        at: place(u, RIVER + 0.5),
        angle: angleOf(place(u - 0.3, RIVER + 0.5), place(u + 0.3, RIVER + 0.5)),
      })),
    ]),
    ...within(
      14,
      19,
      GROUNDS.filter(({ wide }) => zoom > 14 || wide > 2).map(({ name, use, u, v, wide, high }) => ({
        text: name,
        at: place(u + wide / 2, v + high * (wide > 2 ? 0.3 : 0.5)),
        size: 11,
        color: use === "park" ? "#3f7a47" : "#80664d",
      })),
    ),
    ...townPlan()
      .streets.filter(({ kind, bridge }) => !bridge && zoom >= STREET_NAMES_FROM[kind])
      .map((street, index) => ({ street, order: STREET_NAMES_FROM[street.kind] + chance(index, 0, 24) }))
      .toSorted((a, b) => a.order - b.order)
      .map(({ street: { name, path } }) => ({
        text: name,
        at: path[2]!,
        angle: angleOf(path[0]!, path[4]!),
        size: zoom > 16 ? 11.5 : 10,
        color: "#555b69",
      })),
  ];
}

/**
 * The side of a square in the grid of occupied places, in pixels.
 */
const CELL = 12;

/** Chosen for the whole town at once, so that neighbouring tiles agree: none covers another or repeats too soon. */
function choose(zoom: number): Label[] {
  const pixel = metresPerPixel(zoom);
  const taken = new Set<string>();
  const places = new Map<string, Point[]>();
  return candidates(zoom).filter(({ text, at, size, angle = 0, spacing = 0 }) => {
    const namesakes = places.get(text) ?? [];
    // The same name may return, but not within 330 pixels.
    if (namesakes.some((other) => distance(at, other) < 330 * pixel)) return false;
    // The steps below are half a cell long, so `half` is the full width counted in cells. "Tarini"
    // at size 12 with spacing 1 is 45.6 pixels wide, which gives 4 steps, or 24 pixels, to either
    // side.
    const half = Math.ceil((text.length * (size * 0.55 + spacing)) / CELL);
    const cells = span(-half, half).map(
      (step) =>
        [
          Math.round(at[0] / pixel / CELL + (Math.cos(angle) * step) / 2),
          Math.round(at[1] / pixel / CELL + (Math.sin(angle) * step) / 2),
        ] as const,
    );
    // The test comes before the marking, so a refused label takes no room from later ones.
    if (cells.some(([x, y]) => taken.has(`${x},${y}`))) return false;
    // Marks the 3 by 3 squares around a cell, which keeps a gap between labels.
    for (const [x, y] of cells)
      for (const near of span(0, 8)) taken.add(`${x + (near % 3) - 1},${y + Math.floor(near / 3) - 1}`);
    places.set(text, [...namesakes, at]);
    return true;
  });
}

const chosen: Label[][] = [];

export const labelsAt = (zoom: number) => (chosen[zoom] ??= choose(zoom));
