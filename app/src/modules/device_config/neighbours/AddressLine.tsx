import type { ReactNode } from "react";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import { Ks, KsIconButton, KsLine } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./AddressLine.module.css";

/** The address of a slot, perhaps its port, and the button that empties it. The device drops it at the next save. */
export const AddressLine = ({ onClear, children }: { onClear: () => void; children: ReactNode }) => (
  <KsLine wrap align="end" className={styles.line} data-side-by-side>
    {children}
    <KsIconButton
      icon={DeleteIcon}
      label={S.delete}
      size={22}
      style={{ color: Ks.ink(Ks.palette.danger) }}
      onClick={onClear}
    />
  </KsLine>
);
