/*
 * Draws a compass whose needle follows a widget's reading, with the heading as text. The reading
 * passes through shownLevel, and the result feeds both the text and a needle angle that is kept in
 * state and adds up over turns.
 */
import { useState } from "react";
import NeedleIcon from "~icons/material-symbols/navigation-rounded";
import { useReadingAs } from "../../live/useReading";
import { noValue } from "../../values/formats";
import { shownLevel } from "../../values/shownLevel";
import { AppFigure } from "../kit/AppFigure";
import type { TileProps } from "../TileProps";
import styles from "./Display.module.css";
import { headingText, turnedTo } from "./displayWording";

/**
 * Twelve marks 30° apart. Places 0, 3, 6 and 9 are longer and thicker, and only the top one is
 * fully opaque.
 */
const scale = (
  <svg viewBox="-27 -27 54 54" className={styles.scale}>
    {Array.from({ length: 12 }, (_, place) => (
      <path
        key={place}
        d={`M0 -25.5v${place % 3 ? 2.5 : 5}`}
        transform={`rotate(${30 * place})`}
        strokeWidth={place % 3 ? 1.2 : 2}
        opacity={place ? 0.45 : 1}
      />
    ))}
  </svg>
);

export const Compass = ({ widget, live }: TileProps) => {
  const heading = useReadingAs(live, widget.bind.key, (reading) => shownLevel(widget, reading?.value));
  const [needle, setNeedle] = useState({ heading, angle: turnedTo(0, heading ?? 0) });
  // Set while rendering, so React renders again with the new angle before it shows the old one.
  // The stored heading ends this after one pass. From 350 to 10 the angle becomes 370, a turn of
  // 20° instead of 340° back. Without a reading the needle stays where it was.
  if (heading !== undefined && heading !== needle.heading)
    setNeedle({ heading, angle: turnedTo(needle.angle, heading) });
  return (
    <span className={styles.compass}>
      <span className={styles.rose} aria-hidden>
        {scale}
        <NeedleIcon className={styles.needle} style={{ rotate: `${needle.angle}deg` }} />
      </span>
      <AppFigure text={heading === undefined ? noValue : headingText(heading)} />
    </span>
  );
};
