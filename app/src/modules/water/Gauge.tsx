import type { CSSProperties } from "react";
import { clamp } from "@/utils/round";
import styles from "./Gauge.module.css";

/** A decorative bar: the figure beside it says the same. */
export const Gauge = ({ share, color, height }: { share: number; color: string; height: number }) => (
  <div className={styles.gauge} style={{ "--share": clamp(share, 0, 1), color, height } as CSSProperties} />
);
