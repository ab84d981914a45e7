import { useId } from "react";
import { withPlainDigits } from "@/utils/typedNumber";
import styles from "./KsCodeField.module.css";

interface Props {
  label: string;
  value: string;
  onChange: (code: string) => void;
  /** Called with the last digit, typed, pasted or filled in by the phone. */
  onComplete?: (code: string) => void;
  error?: string | undefined;
  autoFocus?: boolean;
}

const codeLength = 6;

/**
 * A one-time code, a box for each digit. Under the boxes lies a single field, so that pasting, the phone's own
 * suggestion and screen readers work as everywhere.
 */
export function KsCodeField({ label, value, onChange, onComplete, error, autoFocus = false }: Props) {
  const id = useId();
  const change = (text: string) => {
    const digits = withPlainDigits(text).replace(/\D/g, "");
    // After a refused code, the next digit begins a new one.
    const code = digits.slice(error && digits.length > codeLength ? value.length : 0).slice(0, codeLength);
    if (code === value) return;
    onChange(code);
    if (code.length === codeLength) onComplete?.(code);
  };
  return (
    <div className={styles.field} data-error={error ? "" : undefined}>
      <label htmlFor={id} className={styles.label}>
        {label}
      </label>
      <div className={styles.boxes}>
        <input
          id={id}
          inputMode="numeric"
          autoComplete="one-time-code"
          pattern="\d*"
          // oxlint-disable-next-line jsx-a11y/no-autofocus
          autoFocus={autoFocus}
          data-autofocus={autoFocus ? "" : undefined}
          aria-invalid={error ? true : undefined}
          aria-describedby={error ? `${id}-error` : undefined}
          value={value}
          onChange={(event) => change(event.target.value)}
          // The digits have no caret of their own: typing always goes on at the end.
          onSelect={({ currentTarget: input }) => {
            const end = input.value.length;
            if (input.selectionStart === input.selectionEnd && input.selectionEnd !== end)
              input.setSelectionRange(end, end);
          }}
        />
        {Array.from({ length: codeLength }, (_, index) => (
          <span
            key={index}
            className={styles.box}
            data-next={index === Math.min(value.length, codeLength - 1) || undefined}
            aria-hidden
          >
            {value[index]}
          </span>
        ))}
      </div>
      <p id={`${id}-error`} className={styles.error} aria-live="polite">
        {error}
      </p>
    </div>
  );
}
