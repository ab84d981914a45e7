import type { OneOf } from "../choices/Choice";
import { KsChoiceChips } from "../choices/KsChipRow";
import styles from "./KsChipField.module.css";

/** A choice among a few, in a form: chips under a caption. */
export const KsChipField = <Value extends string | number | boolean | null>(props: OneOf<Value>) => (
  <div>
    <p className={styles.caption} aria-hidden>
      {props.label}
    </p>
    <KsChoiceChips<Value> {...props} wrap />
  </div>
);
