import { S } from "@/generated/S";
import type { CommandState } from "@/modules/device/useOutput";
import styles from "./CommandNote.module.css";

/** Follows a tile's state in its line: what became of the last command, for as long as that is news. */
export const CommandNote = ({ state }: { state: CommandState | undefined }) =>
  state && (
    <span className={styles.note} data-state={state}>
      {{ sent: S.avSentOk, done: S.avDone, failed: S.cmFailed }[state]}
    </span>
  );
