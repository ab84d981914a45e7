import { clamp, round } from "@/utils/round";
import { AppBox } from "../../layout/AppBox";

export type Boxes = ReadonlyMap<string, AppBox>;
export type AppHandle = "n" | "ne" | "e" | "se" | "s" | "sw" | "w" | "nw";
export type Alignment = "left" | "centre" | "right" | "full" | "top" | "middle" | "bottom";
export type Axis = "across" | "down";

/** `dx` and `dy` are the cells that the handle has come since the box was as given. */
export const appResize = (box: AppBox, handle: AppHandle, dx: number, dy: number, cols: number): AppBox => {
  const [right, bottom] = [box.x + box.w, box.y + box.h];
  const x = handle.includes("w") ? Math.max(0, Math.min(box.x + dx, right - 1)) : box.x;
  const y = handle.includes("n") ? Math.max(0, Math.min(box.y + dy, bottom - 1)) : box.y;
  const w = handle.includes("e") ? Math.min(cols - x, box.w + dx) : right - x;
  const h = handle.includes("s") ? box.h + dy : bottom - y;
  return { x, y, w: Math.max(1, w), h: Math.max(1, h) };
};

const entriesOf = (boxes: Boxes, ids: Iterable<string>) =>
  [...ids].flatMap((id) => {
    const box = boxes.get(id);
    return box ? [[id, box] as const] : [];
  });

/** Changes the boxes of these ids, given the bounds around them all. Does nothing for fewer than `least`. */
const changeGroup = (
  boxes: Boxes,
  ids: Iterable<string>,
  least: number,
  change: (box: AppBox, bounds: AppBox) => Partial<AppBox> | undefined,
): Boxes => {
  const group = entriesOf(boxes, ids);
  if (group.length < least) return boxes;
  const bounds = AppBox.around(group.map(([, box]) => box));
  const changed = new Map(boxes);
  for (const [id, box] of group) changed.set(id, { ...box, ...change(box, bounds) });
  return changed;
};

/** The group keeps its shape and stays inside the zone, which has no end at the bottom. */
export const appMoveBoxes = (
  boxes: Boxes,
  ids: Iterable<string>,
  dx: number,
  dy: number,
  cols: number,
): Boxes =>
  changeGroup(boxes, ids, 1, ({ x, y }, bounds) => ({
    x: x + clamp(dx, -bounds.x, Math.max(0, cols - bounds.x - bounds.w)),
    y: y + Math.max(dy, -bounds.y),
  }));

const alignedIn = (bounds: AppBox, { w, h }: AppBox, how: Alignment): Partial<AppBox> | undefined =>
  ({
    left: { x: bounds.x },
    centre: { x: Math.max(0, round(bounds.x + (bounds.w - w) / 2)) },
    right: { x: Math.max(0, bounds.x + bounds.w - w) },
    full: undefined,
    top: { y: bounds.y },
    middle: { y: Math.max(0, round(bounds.y + (bounds.h - h) / 2)) },
    bottom: { y: bounds.y + bounds.h - h },
  })[how];

/** In its zone, which has neither a middle nor a bottom. */
export const appAlignOne = (box: AppBox, how: Alignment, cols: number): AppBox => {
  if (how === "full") return { ...box, x: 0, w: cols };
  if (how === "middle" || how === "bottom") return box;
  return { ...box, ...alignedIn({ x: 0, y: 0, w: cols, h: box.h }, box, how) };
};

/** With each other. Sizes never change. */
export const appAlignMany = (boxes: Boxes, ids: Iterable<string>, how: Alignment): Boxes =>
  changeGroup(boxes, ids, 2, (box, bounds) => alignedIn(bounds, box, how));

/** The first and the last stay, and those between them get equal gaps. */
export const appSpread = (boxes: Boxes, ids: Iterable<string>, axis: Axis): Boxes => {
  const [at, size] = axis === "across" ? (["x", "w"] as const) : (["y", "h"] as const);
  const line = entriesOf(boxes, ids).toSorted(([, a], [, b]) => a[at] - b[at]);
  const [first, last] = [line[0]?.[1], line.at(-1)?.[1]];
  if (!first || !last || line.length < 3) return boxes;
  const sizes = line.reduce((sum, [, box]) => sum + box[size], 0);
  const gap = (last[at] + last[size] - first[at] - sizes) / (line.length - 1);
  const spread = new Map(boxes);
  let position = first[at];
  for (const [id, box] of line) {
    spread.set(id, { ...box, [at]: round(position) });
    position += box[size] + gap;
  }
  return spread;
};

export const appBottomOf = (boxes: Boxes): number =>
  Math.max(0, ...[...boxes.values()].map(({ y, h }) => y + h));

export const sameBox = (a: AppBox | undefined, b: AppBox | undefined): boolean =>
  a?.x === b?.x && a?.y === b?.y && a?.w === b?.w && a?.h === b?.h;
