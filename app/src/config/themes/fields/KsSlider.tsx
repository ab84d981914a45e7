import { useId, useState, type CSSProperties } from "react";
import { S } from "@/generated/S";
import styles from "./KsSlider.module.css";
import { useSliding } from "./useSliding";

interface Props {
  label: string;
  /** For a slider whose meaning the page already tells. */
  hideLabel?: boolean;
  /** While it is undefined, keys don't change it. */
  value: number | undefined;
  min?: number;
  max?: number;
  step?: number;
  /** The value as people read it, with its unit. */
  format?: (value: number) => string;
  /** Called during the whole drag. Without it the slider itself follows the finger until that is lifted. */
  onChange?: (value: number) => void;
  /** Called once, when people let go: the moment to send a command. */
  onCommit?: (value: number) => void;
  /** The colours along the track, as in a CSS gradient: for a slider that chooses a colour. */
  track?: string;
  disabled?: boolean;
}

export function KsSlider({
  label,
  hideLabel = false,
  value,
  min = 0,
  max = 100,
  step = 1,
  format = String,
  onChange,
  onCommit,
  track,
  disabled,
}: Props) {
  const id = useId();
  const [held, setHeld] = useState<number>();
  // A slider that is disabled during a drag doesn't hear of its end, and one that is released where it began commits
  // nothing.
  if (held !== undefined && (disabled || held === value)) setHeld(undefined);
  const sliding = useSliding(onChange ?? setHeld, (chosen) => {
    setHeld(undefined);
    onCommit?.(chosen);
  });
  const known = held ?? value;
  // An unknown value is shown in the middle, so that both ends can be chosen: a slider doesn't report a choice of the
  // value that it shows.
  const shown = known ?? (min + max) / 2;
  const text = known === undefined ? S.cpUnknown : format(known);
  const share = max > min ? (Math.min(max, Math.max(min, known ?? min)) - min) / (max - min) : 0;
  return (
    <div className={styles.slider}>
      {!hideLabel && (
        <div className={styles.texts}>
          <label htmlFor={id}>{label}</label>
          <output htmlFor={id} aria-live="off" className={styles.value}>
            {text}
          </output>
        </div>
      )}
      <input
        {...sliding}
        onKeyDown={(event) => {
          if (known === undefined && /^(Arrow|Page)/.test(event.key)) event.preventDefault();
        }}
        id={id}
        type="range"
        {...{ min, max, step, value: shown, disabled }}
        aria-label={hideLabel ? label : undefined}
        aria-valuetext={text}
        style={{ "--share": share, "--slider-colors": track } as CSSProperties}
      />
    </div>
  );
}
