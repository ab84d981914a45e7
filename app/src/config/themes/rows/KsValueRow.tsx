import type { ReactNode } from "react";
import { isolated } from "../isolated";
import styles from "./KsValueRow.module.css";

interface Props {
  label: string;
  /** Without one, or with a blank text, the row is left out. */
  value: ReactNode;
  /** The value is always under the label, not only if it is too long to be next to it. */
  stacked?: boolean;
  /** For ids, keys and addresses: letters of one width. */
  code?: boolean;
}

/** A label with its value: a row in a KsGroup, a plain line anywhere else. */
export const KsValueRow = ({ label, value, stacked = false, code = false }: Props) => {
  const shown = typeof value === "string" ? value.trim() : value;
  if (!shown && shown !== 0) return null;
  return (
    <dl className={styles.row} data-stacked={stacked || undefined}>
      <dt className={styles.label}>{isolated(label)}</dt>
      <dd className={styles.value} data-code={code || undefined}>
        {isolated(shown)}
      </dd>
    </dl>
  );
};
