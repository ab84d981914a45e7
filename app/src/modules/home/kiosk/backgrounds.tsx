/*
 * Draws the moving backgrounds of the screensaver without keeping the page's own script busy. The
 * aurora consists of blurry-edged or plain shapes styled by CSS, which also moves them; the stars
 * are painted by a worker. `hangSky` hands that worker a canvas, then reports each size, and takes
 * both down when the element goes.
 */
import type { CSSProperties } from "react";
import { still } from "@/config/themes/KsMotion";
import { memo } from "@/utils/locale/memo";
import styles from "./backgrounds.module.css";
import { cosine, drifting } from "./drifting";
import motion from "./drifting.module.css";
import type { SkyOrder } from "./starsWorker";

/** Places run from -1 to 1 between the edges of the screen. */
type Way = readonly [reach: number, middle: number, pace: number, phase: number];

const blob = (color: string, size: number, x: Way, y: Way) => {
  const wave = (half: string, [reach, middle, pace, phase]: Way) => {
    // Half the screen less the radius. For a blob of 460px on a screen 1000px wide that is 270px,
    // so a reach of 0.65 swings it 175.5px each way. The brackets keep the factor in front valid
    // for the whole difference.
    const room = `(${half} - ${size / 2}px)`;
    return { reach: `${reach} * ${room}`, middle: `${middle} * ${room}`, pace, phase };
  };
  const drift = drifting(wave("50vw", x), wave("50vh", y));
  return { color, style: { "--color": color, "--radius": `${size / 2}px`, ...drift } as CSSProperties };
};

/**
 * Reach and middle together stay below 1 on each axis, so no blob crosses an edge.
 */
const blobs = [
  blob("#4a6cff", 460, [0.65, 0, 1, 0], [0.6, -0.1, 0.8, cosine]),
  blob("#7c5cff", 400, [0.7, 0, 0.6, cosine], [0.5, 0.2, 1, 0]),
  blob("#18c8c8", 320, [0.55, 0, 0.5, 1], [0.55, 0.35, 0.4, cosine]),
];

export const Aurora = memo(() => (
  <div className={styles.aurora}>
    {blobs.map(({ color, style }) => (
      <i key={color} className={motion.drifts} style={style} />
    ))}
  </div>
));

/** One canvas, painted by a worker: as separate elements, each star would need a compositing layer. */
const hangSky = (frame: HTMLElement | null) => {
  if (!frame) return undefined;
  // A new canvas each time, because control can be transferred only once.
  const element = frame.appendChild(document.createElement("canvas"));
  const canvas = element.transferControlToOffscreen();
  const painter = new Worker(new URL("./starsWorker.ts", import.meta.url), { type: "module" });
  const tell = (order: SkyOrder, ...handedOver: Transferable[]) => painter.postMessage(order, handedOver);
  // The canvas must be in the transfer list, because it can't be copied. It goes first: the worker
  // ignores a size as long as it has no canvas.
  tell({ canvas, moves: !still() }, canvas);
  const sizing = new ResizeObserver(() =>
    tell({ width: frame.clientWidth, height: frame.clientHeight, scale: devicePixelRatio }),
  );
  // Observing also reports the size once at the start, and that brings the first picture.
  sizing.observe(frame);
  return () => {
    sizing.disconnect();
    painter.terminate();
    element.remove();
  };
};

export const Starfield = () => <div ref={hangSky} className={styles.stars} />;
