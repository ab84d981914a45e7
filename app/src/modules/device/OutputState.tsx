import type { CommandState } from "@/core/data/useWishes";
import { S } from "@/generated/S";
import styles from "./OutputState.module.css";

const words: Readonly<Record<CommandState, () => string>> = {
  sent: () => S.avSentOk,
  done: () => S.done,
  failed: () => S.cmFailed,
};

interface Props {
  state: CommandState | undefined;
  /** In a place of its own, where it follows no other words. */
  alone?: boolean;
}

/** @public What became of the last tap on a control, for as long as that is news. */
export const OutputState = ({ state, alone }: Props) => (
  <output className={styles.state} data-state={state} data-alone={alone}>
    {state && words[state]()}
  </output>
);
