import type { CSSProperties, ReactNode } from "react";
import styles from "./KsForm.module.css";

/**
 * False while a required field inside `area` is empty, or one has an invalid number, date or time. The first such field
 * then says why and gets the focus. For a page that saves without a KsForm.
 */
export function fieldsAreValid(area: ParentNode = document): boolean {
  const wrong = [...area.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>("input, textarea")].filter(
    (input) => input.willValidate && input.validity.customError,
  );
  for (const input of wrong) input.checkValidity();
  wrong[0]?.focus();
  return wrong.length === 0;
}

interface Props {
  /** For a submit button outside the form. */
  id?: string;
  /** Enter or a submit button was pressed, and no field is marked as wrong. */
  onSubmit: (form: HTMLFormElement) => void;
  children: ReactNode;
}

/** Fields one under another. */
export const KsForm = ({ id, onSubmit, children }: Props) => (
  <form
    id={id}
    className={styles.form}
    // The engine's own bubbles speak the phone's language, not the app's.
    noValidate
    onSubmit={(event) => {
      event.preventDefault();
      event.stopPropagation();
      if (fieldsAreValid(event.currentTarget)) onSubmit(event.currentTarget);
    }}
  >
    {children}
  </form>
);

/** Fields side by side in equal widths; one under another where each would be narrower than `least` rem. */
export const KsFieldRow = ({ least = 8, children }: { least?: number; children: ReactNode }) => (
  <div className={styles.row} data-side-by-side style={{ "--least": `${least}rem` } as CSSProperties}>
    {children}
  </div>
);
