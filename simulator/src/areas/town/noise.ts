/** Not the simulator's seed: browsers cache tiles, so the town has to stay the same after every reset. */
const SEED = 7;

/** From 0 up to 1, always the same for the same whole numbers: each tile is drawn without knowing the others. */
export function chance(a: number, b: number, subject: number): number {
  let mixed =
    Math.imul(a, 0x27d4eb2d) ^ Math.imul(b + 977, 0x165667b1) ^ Math.imul(subject + SEED * 1013, 0x9e3779b1);
  mixed = Math.imul(mixed ^ (mixed >>> 15), 0x85ebca6b);
  mixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
  return ((mixed ^ (mixed >>> 16)) >>> 0) / 2 ** 32;
}

const ease = (share: number) => share * share * (3 - 2 * share);

/** Rolls smoothly between -1 and 1, with about one hill to a unit. */
export function noise(x: number, y: number, subject: number): number {
  const [column, row] = [Math.floor(x), Math.floor(y)];
  const [across, down] = [ease(x - column), ease(y - row)];
  const upper = chance(column, row, subject) * (1 - across) + chance(column + 1, row, subject) * across;
  const lower =
    chance(column, row + 1, subject) * (1 - across) + chance(column + 1, row + 1, subject) * across;
  return 2 * (upper * (1 - down) + lower * down) - 1;
}

export const bell = (offset: number, width: number) => Math.exp(-((offset / width) ** 2));
