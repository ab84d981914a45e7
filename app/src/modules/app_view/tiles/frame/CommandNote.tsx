import { S } from "@/generated/S";
import type { CommandState } from "@/modules/device/useOutput";
import styles from "./CommandNote.module.css";

interface Props {
  state: CommandState | undefined;
  /** At the end of a tile's first line, where it follows no state. */
  alone?: boolean;
}

/** Follows a tile's state in its line: what became of the last command, for as long as that is news. */
export const CommandNote = ({ state, alone }: Props) =>
  state && (
    <span className={styles.note} data-state={state} data-alone={alone || undefined}>
      {{ sent: S.avSentOk, done: S.avDone, failed: S.cmFailed }[state]}
    </span>
  );
