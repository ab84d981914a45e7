import type { CSSProperties, ReactNode } from "react";
import { clamp } from "@/utils/round";
import styles from "./AppDial.module.css";
import { AppEased } from "./AppEased";

/** A stretch of a dial, in shares of its sweep. */
export type DialBand = readonly [from: number, to: number, color: string];

interface Props {
  /** From 0 to 1. */
  value: number;
  /** In degrees, centred on the top. */
  sweep: number;
  thin?: boolean;
  bands?: readonly DialBand[];
  /** Where the content stands: -1 at the top, 1 at the bottom. */
  childY?: number;
  className?: string | undefined;
  children?: ReactNode;
}

/** An arc that is filled up to a glowing knob, with any content in its middle. It takes the rest of a tile's column. */
export const AppDial = ({ value, sweep, thin, bands, childY = 0, className = "", children }: Props) => {
  // Lengths are hundredths of the dial's width.
  const stroke = thin ? 6.5 : 9;
  const radius = (bands?.length ? 45.5 : 49) - stroke / 2;
  const below = sweep >= 360 ? 50 : radius * Math.max(0, -Math.cos((sweep * Math.PI) / 360)) + stroke / 2 + 1;
  const style = {
    "--sweep": sweep,
    "--stroke": stroke,
    "--radius": radius,
    "--height": (50 + below) / 100,
    "--child-y": childY,
  } as CSSProperties;
  const ring = { cx: 50, cy: 50, r: radius, pathLength: 360 };

  return (
    <span className={`${styles.dial} ${className}`} style={style}>
      <span className={styles.face}>
        <AppEased value={clamp(value, 0, 1)} className={styles.rings} aria-hidden>
          <svg viewBox="0 0 100 100">
            <circle {...ring} className={styles.track} strokeDasharray={`${sweep} 360`} />
            {bands
              ?.filter(([from, to]) => to > from)
              .map(([from, to, tint]) => (
                <circle
                  key={`${from} ${to}`}
                  {...ring}
                  r={48.6}
                  className={styles.band}
                  stroke={tint}
                  strokeDasharray={`${(to - from) * sweep} 720`}
                  strokeDashoffset={-from * sweep}
                />
              ))}
          </svg>
          <svg viewBox="0 0 100 100" className={styles.arc}>
            <circle {...ring} />
          </svg>
          <span className={styles.knob} />
        </AppEased>
        <span className={styles.middle}>{children}</span>
      </span>
    </span>
  );
};
