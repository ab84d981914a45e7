import type { ReactNode } from "react";
import DoneIcon from "~icons/material-symbols/check-circle-rounded";
import { S } from "@/generated/S";
import styles from "./KeptRoom.module.css";

interface Props {
  /** It has left the list, and only its room is still there. */
  gone: boolean;
  onTap: () => void;
  children: ReactNode;
}

/** The room of one item in a list: see `useKeptRoom`. */
export const KeptRoom = ({ gone, onTap, children }: Props) => (
  <div className={styles.room} data-gone={gone || undefined} inert={gone} onClickCapture={onTap}>
    {children}
    {gone && (
      <p className={styles.done}>
        <DoneIcon />
        {S.done}
      </p>
    )}
  </div>
);
