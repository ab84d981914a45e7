import { clamp } from "@/utils/round";

/** A place on a zone's grid, in cells. */
export interface AppBox {
  readonly x: number;
  readonly y: number;
  readonly w: number;
  readonly h: number;
}

/** Beyond these, a box is a mistake. */
const mostRows = 200;
const lastRow = 5000;

export const AppBox = {
  toJson: ({ x, y, w, h }: AppBox): AppBox => ({ x, y, w, h }),

  /** Boxes that only touch don't. */
  overlaps: (a: AppBox, b: AppBox): boolean =>
    a.x < b.x + b.w && b.x < a.x + a.w && a.y < b.y + b.h && b.y < a.y + a.h,

  /** The smallest box that holds them all; there must be one. */
  around(boxes: readonly AppBox[]): AppBox {
    const [x, y] = [Math.min(...boxes.map((box) => box.x)), Math.min(...boxes.map((box) => box.y))];
    const right = Math.max(...boxes.map((box) => box.x + box.w));
    const bottom = Math.max(...boxes.map((box) => box.y + box.h));
    return { x, y, w: right - x, h: bottom - y };
  },

  /** The nearest box that can be drawn on a grid of so many columns. */
  clamped({ x, y, w, h }: AppBox, cols: number): AppBox {
    const width = clamp(w, 1, cols);
    return { x: clamp(x, 0, cols - width), y: clamp(y, 0, lastRow), w: width, h: clamp(h, 1, mostRows) };
  },
};
