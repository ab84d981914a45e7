import { cdp } from "vitest/browser";

interface Point {
  readonly x: number;
  readonly y: number;
}

export const middleOf = (thing: Element): Point => {
  const { x, y, width, height } = thing.getBoundingClientRect();
  return { x: x + width / 2, y: y + height / 2 };
};

/** The view of a test is a frame in the browser's page. */
const inPage = ({ x, y }: Point) => {
  const frame = window.frameElement!.getBoundingClientRect();
  const scale = frame.width / window.innerWidth;
  return { x: frame.x + x * scale, y: frame.y + y * scale };
};

const touch = (type: "touchStart" | "touchMove" | "touchEnd", point?: Point, at = Date.now()) =>
  cdp().send("Input.dispatchTouchEvent", {
    type,
    touchPoints: point ? [inPage(point)] : [],
    timestamp: at / 1000,
  });

/** A real finger comes down in the middle of something, moves, and leaves: the engine decides what that means. */
export const slide = async (thing: Element, dx: number, dy: number) => {
  const { x, y } = middleOf(thing);
  await touch("touchStart", { x, y });
  for (const part of [0.25, 0.5, 0.75, 1]) await touch("touchMove", { x: x + dx * part, y: y + dy * part });
  await touch("touchEnd");
};

/** A tap with this timestamp, even if a busy machine delivers it late. */
export const tapAt = async (point: Point, at?: number) => {
  await touch("touchStart", point, at);
  await touch("touchEnd", undefined, at);
};

export const tap = (thing: Element) => tapAt(middleOf(thing));
