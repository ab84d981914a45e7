/*
 * Renders a group of native radio buttons, one for each option, with the chosen one decided by the
 * caller's `value`. A press reports the option's own value, not the text of the input, so numbers,
 * booleans and null keep their type.
 */
import { useId, type ReactNode } from "react";
import { tick } from "@/platform/haptics";
import { isolated } from "../isolated";
import styles from "./choice.module.css";

interface Props<Value> {
  /** Names the question; shown above the answers unless `hideLabel` is set. */
  label: string;
  hideLabel?: boolean;
  options: readonly {
    /**
     * Must differ from the others even as text, since that is the key: 1 and "1" would clash.
     */
    value: Value;
    label: ReactNode;
    description?: ReactNode;
    disabled?: boolean;
    /** A button at the end of its line. */
    trailing?: ReactNode;
  }[];
  /**
   * While undefined, no answer is marked. Null is different: it marks an option whose value is
   * null.
   */
  value: Value | undefined;
  onChange: (value: Value) => void;
}

/** One answer out of a few that are all in view. */
export function KsRadio<Value extends string | number | boolean | null>(props: Props<Value>) {
  const { label, hideLabel = false, options, value, onChange } = props;
  // Also the shared `name`, which keeps two groups on a page from unchecking each other.
  const id = useId();
  return (
    <div role="radiogroup" aria-label={label}>
      {!hideLabel && (
        <p className={styles.question} aria-hidden>
          {label}
        </p>
      )}
      {options.map((option, index) => (
        <label key={String(option.value)} className={styles.choice}>
          <input
            type="radio"
            className={styles.dot}
            name={id}
            disabled={option.disabled}
            checked={option.value === value}
            aria-labelledby={`${id}-${index}`}
            aria-describedby={option.description ? `${id}-${index}-description` : undefined}
            onChange={() => {
              tick();
              // The engine reports no change for the answer already checked, so pressing it again
              // does nothing.
              onChange(option.value);
            }}
          />
          <span className={styles.texts}>
            <span id={`${id}-${index}`}>{isolated(option.label)}</span>
            {option.description && (
              <span id={`${id}-${index}-description`} className={styles.description}>
                {isolated(option.description)}
              </span>
            )}
          </span>
          {option.trailing && <span className={styles.trailing}>{option.trailing}</span>}
        </label>
      ))}
    </div>
  );
}
