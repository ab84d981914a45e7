import { useId } from "react";
import { tick } from "@/platform/haptics";
import { numberText } from "@/utils/format";
import { ink } from "../Ks";
import type { OneOf } from "./Choice";
import styles from "./KsSegmented.module.css";

/** One out of two to four, all in sight. It fills its width; words that don't fit go on in a second line. */
export const KsSegmented = <Value extends string | number | boolean>({
  label,
  options,
  value,
  onChange,
  disabled = false,
}: OneOf<Value> & { disabled?: boolean | undefined }) => {
  const name = useId();
  return (
    <div role="radiogroup" aria-label={label} className={styles.track}>
      {options.map(({ icon: Icon, color, count, ...option }) => (
        <label
          key={String(option.value)}
          className={styles.segment}
          style={{ color: color && option.value === value ? ink(color) : undefined }}
        >
          <input
            type="radio"
            name={name}
            className={styles.input}
            checked={option.value === value}
            disabled={disabled || option.disabled}
            onChange={() => {
              tick();
              onChange(option.value);
            }}
          />
          {Icon && <Icon className={styles.icon} />}
          <bdi className={styles.label}>{option.label}</bdi>
          {count !== undefined && <span className={styles.count}> {numberText(count)}</span>}
        </label>
      ))}
    </div>
  );
};
