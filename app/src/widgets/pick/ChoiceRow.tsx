/*
 * Renders one choice as a labelled checkbox if `many` is set, otherwise as a button that shows a
 * check mark when chosen. Both share the same content, in which `search` is passed on to mark the
 * matching part of name and detail. The row keeps no state: a tap only reports through `onTap`,
 * and the tick changes once the parent passes a new `chosen`.
 */
import type { ReactNode } from "react";
import CheckIcon from "~icons/material-symbols/check-rounded";
import { tick } from "@/platform/haptics";
import { BoldSubString } from "../BoldSubString";
import styles from "./pick.module.css";

interface Props {
  name: string;
  detail?: string | undefined;
  search?: string;
  leading?: ReactNode;
  trailing?: ReactNode;
  /** Has a box to tick, since others can be chosen beside it. */
  many?: boolean;
  /** The arrow keys reach it, because all rows are rendered. */
  byArrows?: boolean;
  chosen?: boolean;
  disabled?: boolean;
  onTap: () => void;
}

export function ChoiceRow(props: Props) {
  const {
    name,
    detail,
    search = "",
    leading,
    trailing,
    many,
    byArrows,
    chosen = false,
    disabled,
    onTap,
  } = props;
  const tap = () => {
    tick();
    onTap();
  };
  // Undefined leaves the attribute out, whereas React would write `false` as text and a selector
  // for `data-entry` would still match.
  const entry = { disabled, "data-entry": byArrows ? "" : undefined };
  const content = (
    <>
      {leading}
      <span className={styles.texts}>
        <span className={styles.name}>
          <bdi>
            <BoldSubString text={name} search={search} />
          </bdi>
        </span>{" "}
        {detail && (
          <span className={styles.detail}>
            <bdi>
              <BoldSubString text={detail} search={search} />
            </bdi>
          </span>
        )}
      </span>
      {trailing}
    </>
  );
  return many ? (
    <label className={styles.row}>
      {content}
      <input type="checkbox" className={styles.box} checked={chosen} {...entry} onChange={tap} />
    </label>
  ) : (
    <button type="button" className={styles.row} aria-current={chosen} {...entry} onClick={tap}>
      {content}
      {chosen && <CheckIcon className={styles.check} />}
    </button>
  );
}
