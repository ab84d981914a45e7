import type { CSSProperties } from "react";
import { S } from "@/generated/S";
import styles from "./KsProgress.module.css";

interface Spinner {
  /** Diameter in pixels. */
  size?: number;
  /** What is being waited for. Without it the spinner decorates a text that says so. */
  label?: string;
}

const circle = 2 * Math.PI * 20;

/** A turning arc in the colour of the text around it. */
export const KsSpinner = ({ size = 24, label }: Spinner) => (
  <svg
    className={styles.spinner}
    viewBox="0 0 48 48"
    width={size}
    height={size}
    // A small one needs a heavier line to be seen.
    strokeWidth={size < 24 ? 5.9 : 5}
    {...(label ? { role: "img", "aria-label": label } : { "aria-hidden": true })}
  >
    <circle cx="24" cy="24" r="20" />
  </svg>
);

interface Props {
  /** Share done, 0 to 1. Without it the progress is unknown. */
  value?: number | undefined;
  label?: string;
}

const progress = ({ value, label = S.ksLoading }: Props) => ({
  role: "progressbar",
  "aria-label": label,
  "aria-valuenow": value === undefined ? undefined : Math.round(value * 100),
});

export const KsLinearProgress = (props: Props) => (
  <div className={styles.track} {...progress(props)}>
    <div
      className={props.value === undefined ? styles.wandering : styles.bar}
      style={{ "--value": props.value } as CSSProperties}
    />
  </div>
);

export const KsCircularProgress = ({ size = 40, ...props }: Props & { size?: number }) => (
  <div className={styles.circular} {...progress(props)}>
    {props.value === undefined ? (
      <KsSpinner size={size} />
    ) : (
      <svg className={styles.ring} viewBox="0 0 48 48" width={size} height={size} aria-hidden>
        <circle cx="24" cy="24" r="20" />
        <circle cx="24" cy="24" r="20" strokeDasharray={`${circle * props.value} ${circle}`} />
      </svg>
    )}
  </div>
);
