import { createContext, use, type ReactNode } from "react";
import { isolated } from "../isolated";
import styles from "./FieldFrame.module.css";
import quiet from "./QuietField.module.css";

/** Inside it a field is a line of a settings card: its label, then its value on a soft ground, without an outline. */
export const QuietFields = createContext(false);

export interface FieldTexts {
  label: string;
  /** Under the field, until an error takes its place. */
  helper?: string | undefined;
  error?: string | undefined;
  required?: boolean | undefined;
  disabled?: boolean | undefined;
}

interface Props extends FieldTexts {
  /** The control's id; its helper text has the id `${id}-help`. */
  id: string;
  start?: ReactNode;
  end?: ReactNode;
  /** At the end of the line under the field. */
  note?: ReactNode;
  children: ReactNode;
}

/** What ties a control to the texts of its frame. */
export const controlProps = (id: string, { helper, error, required, disabled }: FieldTexts) => ({
  id,
  required,
  disabled,
  "aria-invalid": error ? true : undefined,
  "aria-describedby": error || helper ? `${id}-help` : undefined,
});

/** The outline, label and texts around the control of a form. */
export function FieldFrame({ id, label, helper, error, required, disabled, ...parts }: Props) {
  const { start, end, note, children } = parts;
  const words = required ? `${label}*` : label;
  const shownWords = words && isolated(words);
  const state = { "data-error": error ? "" : undefined, "data-disabled": disabled || undefined };
  const control = (
    <>
      {start && <span className={`${styles.aside} ${styles.start}`}>{start}</span>}
      {children}
      {end && <span className={`${styles.aside} ${styles.end}`}>{end}</span>}
    </>
  );
  const below = (error || helper || note) && (
    <div className={styles.below}>
      <p id={`${id}-help`} className={styles.help} aria-live="polite">
        {isolated(error || helper)}
      </p>
      {note}
    </div>
  );
  if (use(QuietFields))
    return (
      <div className={quiet.field} {...state}>
        <label htmlFor={id}>{shownWords}</label>
        <div className={quiet.box}>{control}</div>
        {below}
      </div>
    );
  return (
    <div className={styles.field} {...state}>
      <div className={styles.box}>
        <label htmlFor={id} className={styles.label}>
          {shownWords}
        </label>
        {control}
        {/* A legend cuts the gap for the label into the outline, on any background. */}
        <fieldset className={styles.outline} aria-hidden>
          {words && <legend>{words}</legend>}
        </fieldset>
      </div>
      {below}
    </div>
  );
}
