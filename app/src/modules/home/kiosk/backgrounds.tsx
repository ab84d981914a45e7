import { memo, type CSSProperties } from "react";
import styles from "./backgrounds.module.css";
import { drifting } from "./drifting";

const { sin, cos } = Math;

/** A path runs from -1 to 1 between the edges of the screen. */
const blob = (color: string, size: number, path: (angle: number) => readonly [x: number, y: number]) => ({
  color,
  style: { "--color": color, "--radius": `${size / 2}px` } as CSSProperties,
  ref: drifting((angle) => {
    const [x, y] = path(angle);
    return `calc(${x.toFixed(4)} * (50vw - ${size / 2}px)) calc(${y.toFixed(4)} * (50vh - ${size / 2}px))`;
  }),
});

const blobs = [
  blob("#4a6cff", 460, (a) => [0.65 * sin(a), 0.6 * cos(0.8 * a) - 0.1]),
  blob("#7c5cff", 400, (a) => [0.7 * cos(0.6 * a), 0.5 * sin(a) + 0.2]),
  blob("#18c8c8", 320, (a) => [0.55 * sin(0.5 * a + 1), 0.55 * cos(0.4 * a) + 0.35]),
];

export const Aurora = memo(() => (
  <div className={styles.aurora}>
    {blobs.map(({ color, style, ref }) => (
      <i key={color} ref={ref} style={style} />
    ))}
  </div>
));

/** The same sky every night. */
const sky = () => {
  let seed = 7;
  const draw = () => (seed = (seed * 48_271) % 2_147_483_647) / 2_147_483_647;
  return Array.from({ length: 140 }, (_, number) => ({
    "--x": draw(),
    "--y": draw(),
    "--speed": 0.15 + 0.6 * draw(),
    "--radius": `${0.4 + 1.5 * draw()}px`,
    "--phase": number / Math.PI + 0.5,
  }));
};

export const Starfield = memo(() => (
  <div className={styles.stars}>
    {sky().map((star) => (
      <i key={star["--phase"]} style={star as CSSProperties} />
    ))}
  </div>
));
