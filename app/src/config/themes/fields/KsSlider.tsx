import { useEffect, useEffectEvent, useId, useRef, type CSSProperties } from "react";
import styles from "./KsSlider.module.css";

interface Props {
  label: string;
  /** For a slider whose meaning the page already tells. */
  hideLabel?: boolean;
  value: number;
  min?: number;
  max?: number;
  step?: number;
  /** The value as people read it, with its unit. */
  format?: (value: number) => string;
  /** Called all along the way. */
  onChange: (value: number) => void;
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
  const input = useRef<HTMLInputElement>(null);
  const commit = useEffectEvent(() => onCommit?.(input.current!.valueAsNumber));

  useEffect(() => {
    const element = input.current!;
    // React's own onChange is called at every step, the engine's event at the end.
    const done = () => commit();
    element.addEventListener("change", done);
    return () => element.removeEventListener("change", done);
  }, []);

  const share = max > min ? (Math.min(max, Math.max(min, value)) - min) / (max - min) : 0;
  return (
    <div className={styles.slider}>
      {!hideLabel && (
        <div className={styles.texts}>
          <label htmlFor={id}>{label}</label>
          <output htmlFor={id} className={styles.value}>
            {format(value)}
          </output>
        </div>
      )}
      <input
        ref={input}
        id={id}
        type="range"
        {...{ min, max, step, value, disabled }}
        aria-label={hideLabel ? label : undefined}
        aria-valuetext={format(value)}
        style={{ "--share": share, "--slider-colors": track } as CSSProperties}
        onChange={(event) => onChange(event.target.valueAsNumber)}
      />
    </div>
  );
}
