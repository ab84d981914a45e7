import { useId, type ReactNode } from "react";
import { tick } from "@/platform/haptics";
import styles from "./choice.module.css";

interface Props {
  label: ReactNode;
  description?: ReactNode;
  /** "mixed" when it stands for several things of which some are checked. */
  checked: boolean | "mixed";
  onChange: (checked: boolean) => void;
  disabled?: boolean;
}

export function KsCheckbox({ label, description, checked, onChange, disabled }: Props) {
  const id = useId();
  return (
    <label className={styles.choice}>
      <input
        ref={(input) => {
          if (input) input.indeterminate = checked === "mixed";
        }}
        type="checkbox"
        className={styles.box}
        disabled={disabled}
        checked={checked === true}
        aria-labelledby={`${id}-label`}
        aria-describedby={description ? `${id}-description` : undefined}
        onChange={(event) => {
          tick();
          onChange(event.target.checked);
        }}
      />
      <span className={styles.texts}>
        <span id={`${id}-label`}>{label}</span>
        {description && (
          <span id={`${id}-description`} className={styles.description}>
            {description}
          </span>
        )}
      </span>
    </label>
  );
}
