import type { ReactNode } from "react";
import DeleteIcon from "~icons/material-symbols/delete-outline-rounded";
import { Ks, KsCard, KsIconButton, KsIconChip, KsListTile, type Icon } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./office.module.css";

export const Cards = ({ children }: { children: ReactNode }) => (
  <div className={styles.cards}>{children}</div>
);

/** In place of a section's content. */
export const Note = ({ text }: { text: string }) => <p className={styles.note}>{text}</p>;

/** Under white figures the colour deepens until they read well. */
const disc = (color: string) => {
  const ink = Ks.onColor(color);
  return { color: ink, background: ink === "#ffffff" ? Ks.readable(color, false) : color };
};

/** A number in a ranking or along a line; on a disc where it has a colour. */
export const Place = ({ number, color }: { number: number; color: string | undefined }) => (
  <span className={styles.place} style={color ? disc(color) : undefined}>
    {number}
  </span>
);

interface Entry {
  icon: Icon;
  color: string;
  title: string;
  subtitle: ReactNode;
  trailing?: ReactNode;
  onTap?: () => void;
  /** From a button, and from a long press. */
  onDelete?: () => void;
}

export const EntryCard = ({ icon, color, trailing, onDelete, ...tile }: Entry) => (
  <KsCard padding={0} className={styles.entry}>
    <KsListTile
      {...tile}
      withControls
      onLongPress={onDelete}
      leading={<KsIconChip icon={icon} color={color} size={44} />}
      trailing={
        (trailing || onDelete) && (
          <>
            {trailing}
            {onDelete && <KsIconButton icon={DeleteIcon} label={S.delete} size={22} onClick={onDelete} />}
          </>
        )
      }
    />
  </KsCard>
);
