/** Where the ring begins, as a share of its radius. */
export const hole = 0.56;

/** Where each slice begins and how far it reaches, in turns clockwise from the top. */
export const slicesOf = (values: readonly number[]): { from: number; share: number }[] => {
  const total = values.reduce((sum, value) => sum + value, 0) || 1;
  let reached = 0;
  return values.map((value) => ({ from: ((reached += value) - value) / total, share: value / total }));
};

/** The slice at a point, which is counted from the middle in radii; -1 in the hole and outside. */
export const sliceAt = (values: readonly number[], x: number, y: number): number => {
  const distance = Math.hypot(x, y);
  if (distance < hole || distance > 1) return -1;
  const turn = (Math.atan2(x, -y) / (2 * Math.PI) + 1) % 1;
  return slicesOf(values).findIndex(({ from, share }) => turn >= from && turn < from + share);
};
