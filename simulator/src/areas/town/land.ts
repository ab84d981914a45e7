import { bell, noise } from "./noise";
import type { Point } from "./plane";

/*
 * The town is planned on squared paper: `u` counts blocks to the east, `v` to the south. `place` bends that
 * paper, so that its lines follow the river and the shore and none is quite straight.
 */

const BLOCK = 125;
/** The line of the promenade. */
export const SHORE = 9;
/** The river runs between this line and the next. */
export const RIVER = 2;

const bay = (y: number) =>
  520 * (1 - bell(y - 350, 1300)) - 260 + 260 * noise(y / 1700, 0.5, 1) + 45 * noise(y / 520, 0.5, 2);

function bent(u: number, v: number): Point {
  const meander = 170 * Math.sin(u / 3.6 + 0.6) * (1 - bell(u - SHORE, 6)) + 330 * Math.sin(u / 11);
  const sway = (subject: number) =>
    48 * noise(u / 4.3, v / 4.3, subject) +
    300 * noise(u / 14, v / 14, subject + 1) +
    1100 * noise(u / 60, v / 60, subject + 2);
  const y = v * BLOCK + meander * bell(v - RIVER - 0.5, 11) + sway(3);
  const inland = 1 - bell(Math.min(0, u - SHORE), 8);
  return [u * BLOCK + bay(y) * bell(Math.min(0, u - SHORE), 15) + sway(6) * inland, y];
}

const middle = bent(0, 0);

export function place(u: number, v: number): Point {
  const [x, y] = bent(u, v);
  return [x - middle[0], y - middle[1]];
}

/** Above zero in the sea. Details finer than `finest` metres are left out. */
export function seaDepth(x: number, y: number, finest = 0): number {
  const shore = (SHORE + 0.55) * BLOCK + bay(y + middle[1]) - middle[0];
  let depth = 900_000 * Math.tanh((x - shore) / 900_000);
  const away = Math.max(0, Math.hypot(x, y) - 4500);
  if (away === 0) return depth;
  // Capes and gulfs of every size, each only as far from the town as it is large.
  for (let size = 5_000_000, octave = 20; size > Math.max(150, finest); size /= 2.1, octave++)
    depth +=
      0.5 *
      size *
      Math.min(1, (away / size) ** 2) *
      noise((x * 0.8 + y * 0.6) / size, (y * 0.8 - x * 0.6) / size, octave);
  return depth;
}

/** Above zero in the woods. */
export function woodiness(x: number, y: number, finest = 0): number {
  let wood = -0.3 - 1.5 * bell(Math.hypot(x, y), 3300);
  for (let size = 600_000, octave = 40; size > Math.max(90, finest); size /= 2.6, octave++) {
    const weight = size > 5000 ? 0.32 * Math.min(1, Math.hypot(x, y) / size) : 0.55 * (size / 5000) ** 0.6;
    wood += weight * noise((x * 0.6 + y * 0.8) / size, (y * 0.6 - x * 0.8) / size, octave);
  }
  return wood;
}

/** 1 in the middle, 0 at the edge of the town, below that in the fields. */
export const townness = (u: number, v: number) =>
  1 - Math.hypot((u - 3) / 29, v / 30) + 0.2 * noise(u / 6, v / 6, 10);
