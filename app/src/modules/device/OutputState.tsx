import { S } from "@/generated/S";
import styles from "./OutputState.module.css";
import type { CommandState } from "./useOutput";

const words: Readonly<Record<CommandState, () => string>> = {
  sent: () => S.avSentOk,
  done: () => S.done,
  failed: () => S.cmFailed,
};

/** What became of the last tap on a switch, for as long as that is news. */
export const OutputState = ({ state }: { state: CommandState | undefined }) => (
  <output className={styles.state} data-state={state}>
    {state && words[state]()}
  </output>
);
