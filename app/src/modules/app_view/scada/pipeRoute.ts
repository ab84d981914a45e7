import { clamp } from "@/utils/round";
import type { AppBox } from "../layout/AppBox";

/** In cells of the drawing. */
export type Corner = readonly [x: number, y: number];

export interface Piece extends AppBox {
  readonly isPipe: boolean;
}

const turned = (piece: Piece): Piece => ({ ...piece, x: piece.y, y: piece.x, w: piece.h, h: piece.w });
const middleOf = ({ x, y, w, h }: AppBox): Corner => [x + w / 2, y + h / 2];

/** The pieces that touch the left and the right end. */
const atEnds = (pipe: Piece, others: readonly Piece[]) => {
  const beside = others.filter(({ y, h }) => y < pipe.y + pipe.h && pipe.y < y + h);
  return [
    beside.find(({ x, w }) => x + w === pipe.x),
    beside.find(({ x }) => x === pipe.x + pipe.w),
  ] as const;
};

const across = (pipe: Piece, others: readonly Piece[]): Corner[] => {
  const [left, right] = atEnds(pipe, others);
  const [middle, own] = middleOf(pipe);
  // Pipes that join from above or below count on finding it in the middle of its box.
  const branches = others
    .filter(({ isPipe, w, h }) => isPipe && h >= w)
    .filter((other) => atEnds(turned(other), [turned(pipe)]).some(Boolean))
    .map((branch) => middleOf(branch)[0]);
  const heightAt = (end: Piece | undefined) =>
    end && (end.isPipe || branches.length > 0 ? own : clamp(middleOf(end)[1], pipe.y, pipe.y + pipe.h));
  const [from, to] = [heightAt(left) ?? heightAt(right) ?? own, heightAt(right) ?? heightAt(left) ?? own];

  const lead = (end: Piece | undefined, edge: number, y: number): Corner[] => {
    // A loose end with a branch in its last cell is an elbow.
    if (!end) return [[branches.find((x) => Math.abs(x - edge) < 1) ?? edge, y]];
    const [x] = middleOf(end);
    if (!end.isPipe) return [middleOf(end), [x, y]];
    return [[end.w > end.h ? edge : x, y]];
  };
  const step: Corner[] =
    from === to
      ? []
      : [
          [middle, from],
          [middle, to],
        ];
  return [...lead(left, pipe.x, from), ...step, ...lead(right, pipe.x + pipe.w, to).toReversed()];
};

/**
 * The route of a pipe, from left to right or downwards. Boxes only touch, and a symbol is smaller than its box. So a
 * pipe continues behind its neighbour to the middle of that, and shifts within its own box to arrive there straight.
 */
export const pipeRoute = (pipe: Piece, others: readonly Piece[] = []): Corner[] => {
  const [upright, around] = [turned(pipe), others.map(turned)];
  const isUpright =
    pipe.w === pipe.h
      ? !atEnds(pipe, others).some(Boolean) && atEnds(upright, around).some(Boolean)
      : pipe.h > pipe.w;
  const corners = isUpright ? across(upright, around).map(([y, x]): Corner => [x, y]) : across(pipe, others);
  return corners.filter((corner, place) => String(corner) !== String(corners[place - 1]));
};
