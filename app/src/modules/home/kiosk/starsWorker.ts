/*
 * Paints twinkling stars that drift to the right, on a canvas that the page hands over. Each size
 * that follows repaints the sky and, if the stars move, starts a loop of frames that runs until
 * the next size replaces it.
 */
import { cycle } from "./drifting";

interface Size {
  readonly width: number;
  readonly height: number;
  /** Physical pixels per CSS pixel. */
  readonly scale: number;
}

/** First the canvas, then its size as often as that changes. */
export type SkyOrder = { readonly canvas: OffscreenCanvas; readonly moves: boolean } | Size;

/** The same sky every night. */
const sky = () => {
  let seed = 7;
  // The seed must never be 0, or all later draws would be 0. The products stay far below 2^53, so
  // they are exact.
  const draw = () => (seed = (seed * 48_271) % 2_147_483_647) / 2_147_483_647;
  return Array.from({ length: 140 }, () => ({
    x: draw(),
    y: draw(),
    speed: 0.15 + 0.6 * draw(),
    radius: 0.4 + 1.5 * draw(),
  }));
};

const stars = sky();
let pen: OffscreenCanvasRenderingContext2D | null = null;
let moves = false;
let frame = 0;

const paint = (size: Size, time: number) => {
  if (!pen) return;
  const { width, height } = size;
  const cycles = moves ? time / cycle : 0;
  pen.clearRect(0, 0, width, height);
  pen.fillStyle = "#ffffff";
  for (const [number, { x, y, speed, radius }] of stars.entries()) {
    // The opacity swings between 0.12 and 0.67. The star's number shifts its phase, so that they
    // don't twinkle in step.
    pen.globalAlpha = 0.12 + 0.55 * (0.5 + 0.5 * Math.sin(2 * Math.PI * speed * cycles + number));
    pen.beginPath();
    // At speed 0.5 a star moves 6% of the width per cycle, and the remainder brings it back in on
    // the left.
    pen.arc(((x + 0.12 * speed * cycles) % 1) * width, y * height, radius, 0, 2 * Math.PI);
    pen.fill();
  }
  if (moves) frame = requestAnimationFrame((next) => paint(size, next));
};

addEventListener("message", ({ data: order }: MessageEvent<SkyOrder>) => {
  if ("canvas" in order) {
    pen = order.canvas.getContext("2d");
    moves = order.moves;
  } else if (pen) {
    // Setting the size also resets the scale, so the scales of earlier sizes don't multiply.
    Object.assign(pen.canvas, { width: order.width * order.scale, height: order.height * order.scale });
    pen.scale(order.scale, order.scale);
    // Otherwise the loop with the old size would go on beside the new one.
    cancelAnimationFrame(frame);
    paint(order, performance.now());
  }
});
