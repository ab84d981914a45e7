/*
 * Shows steps as a numbered list in a card, for instructions as well as for progress. The state of
 * an item decides its mark: a spinner, a check, a cross, or its number when it waits or has no
 * state. Only a running item is announced as the current step.
 */
import CheckIcon from "~icons/material-symbols/check-rounded";
import FailedIcon from "~icons/material-symbols/close-rounded";
import { KsCard, KsSpinner } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./Checklist.module.css";

export interface Item {
  /**
   * Also the key of the row, so no two items of a list may have the same text.
   */
  readonly text: string;
  /** Undefined for a step that people do themselves. */
  readonly state?: "waiting" | "running" | "done" | "failed";
}

/** A numbered list of steps. */
export const Checklist = ({ items }: { items: readonly Item[] }) => (
  <KsCard>
    <ol className={styles.list}>
      {items.map(({ text, state }, place) => (
        <li key={text} data-state={state} aria-current={state === "running" ? "step" : undefined}>
          <span className={styles.mark}>
            {state === "running" && <KsSpinner size={22} />}
            {state === "done" && <CheckIcon aria-label={S.done} />}
            {state === "failed" && <FailedIcon aria-label={S.actionStatusFailure} />}
            {(state === "waiting" || !state) && place + 1}
          </span>
          {text}
        </li>
      ))}
    </ol>
  </KsCard>
);
