import { memo, type CSSProperties } from "react";
import { still } from "@/config/themes/KsMotion";
import styles from "./backgrounds.module.css";
import { cosine, cycle, drifting } from "./drifting";
import motion from "./drifting.module.css";

/** Places run from -1 to 1 between the edges of the screen. */
type Way = readonly [reach: number, middle: number, pace: number, phase: number];

const blob = (color: string, size: number, x: Way, y: Way) => {
  const wave = (half: string, [reach, middle, pace, phase]: Way) => {
    const room = `(${half} - ${size / 2}px)`;
    return { reach: `${reach} * ${room}`, middle: `${middle} * ${room}`, pace, phase };
  };
  const drift = drifting(wave("50vw", x), wave("50vh", y));
  return { color, style: { "--color": color, "--radius": `${size / 2}px`, ...drift } as CSSProperties };
};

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

/** The same sky every night. */
const sky = () => {
  let seed = 7;
  const draw = () => (seed = (seed * 48_271) % 2_147_483_647) / 2_147_483_647;
  return Array.from({ length: 140 }, () => ({
    x: draw(),
    y: draw(),
    speed: 0.15 + 0.6 * draw(),
    radius: 0.4 + 1.5 * draw(),
  }));
};

/** One canvas: as elements of their own, each star would be a layer for the engine to keep. */
const paintStars = (canvas: HTMLCanvasElement | null) => {
  const pen = canvas?.getContext("2d", { alpha: false });
  if (!canvas || !pen) return undefined;
  const stars = sky();
  const moves = !still();
  let frame = 0;
  const paint = (time: number) => {
    const { width, height } = canvas;
    const cycles = moves ? time / cycle : 0;
    pen.globalAlpha = 1;
    pen.fillStyle = "#03050c";
    pen.fillRect(0, 0, width, height);
    pen.fillStyle = "#ffffff";
    for (const [number, { x, y, speed, radius }] of stars.entries()) {
      pen.globalAlpha = 0.12 + 0.55 * (0.5 + 0.5 * Math.sin(2 * Math.PI * speed * cycles + number));
      pen.beginPath();
      pen.arc(
        ((x + 0.12 * speed * cycles) % 1) * width,
        y * height,
        radius * devicePixelRatio,
        0,
        2 * Math.PI,
      );
      pen.fill();
    }
    if (moves) frame = requestAnimationFrame(paint);
  };
  const sizing = new ResizeObserver(() => {
    canvas.width = canvas.clientWidth * devicePixelRatio;
    canvas.height = canvas.clientHeight * devicePixelRatio;
    cancelAnimationFrame(frame);
    paint(performance.now());
  });
  sizing.observe(canvas);
  return () => {
    sizing.disconnect();
    cancelAnimationFrame(frame);
  };
};

export const Starfield = () => <canvas ref={paintStars} className={styles.stars} />;
