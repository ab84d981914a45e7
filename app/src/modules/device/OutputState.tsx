import type { CommandState } from "@/core/data/useWishes";
import { S } from "@/generated/S";
import styles from "./OutputState.module.css";

const words: Readonly<Record<CommandState, () => string>> = {
  asked: () => S.appUpChecking,
  sent: () => S.avSentOk,
  done: () => S.done,
  failed: () => S.cmFailed,
};

interface Props {
  state: CommandState | undefined;
  /** Set this if there is no other text before it. */
  alone?: boolean;
}

/** @public The outcome of the last tap on a control, shown for a short while. */
export const OutputState = ({ state, alone }: Props) => (
  <output className={styles.state} data-state={state} data-alone={alone}>
    {state && words[state]()}
  </output>
);
