/*
 * Draws a checkbox and its texts inside one label, so a press on the words toggles it too. The
 * caller owns the state: a press only reports the wanted value.
 */
import { useId, type ReactNode } from "react";
import { tick } from "@/platform/haptics";
import { isolated } from "../isolated";
import styles from "./choice.module.css";

interface Props {
  label: ReactNode;
  helper?: ReactNode;
  /** "mixed" when it stands for several things of which some are checked. */
  checked: boolean | "mixed";
  onChange: (checked: boolean) => void;
  disabled?: boolean;
}

export function KsCheckbox({ label, helper, checked, onChange, disabled }: Props) {
  const id = useId();
  return (
    <label className={styles.choice}>
      <input
        ref={(input) => {
          // HTML has no attribute for this state. As an inline function, the ref runs again after
          // each render and so follows `checked`.
          if (input) input.indeterminate = checked === "mixed";
        }}
        type="checkbox"
        className={styles.box}
        disabled={disabled}
        checked={checked === true}
        aria-labelledby={`${id}-label`}
        aria-describedby={helper ? `${id}-helper` : undefined}
        onChange={(event) => {
          tick();
          // From "mixed", `checked` is passed as false, so a press reports true.
          onChange(event.target.checked);
        }}
      />
      <span className={styles.texts}>
        <span id={`${id}-label`}>{isolated(label)}</span>
        {helper && (
          <span id={`${id}-helper`} className={styles.description}>
            {isolated(helper)}
          </span>
        )}
      </span>
    </label>
  );
}
