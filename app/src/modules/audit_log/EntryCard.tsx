import type { ReactNode } from "react";
import PersonIcon from "~icons/material-symbols/person-outline-rounded";
import { KsCard, KsIconChip } from "@/config/themes";
import type { Icon } from "@/config/themes/surfaces/KsIconChip";
import styles from "./EntryCard.module.css";

export interface ActionLook {
  readonly icon: Icon;
  readonly color: string;
}

interface Props {
  look: ActionLook;
  /** Above the title. */
  head?: ReactNode;
  title: string;
  /** What it was done to, where the title doesn't say. */
  subject?: string | undefined;
  user: string;
  /** At the end of the card. */
  end: ReactNode;
  onTap: () => void;
}

/** Who did what: an entry of the change log or of the audit log. */
export const EntryCard = ({ look, head, title, subject, user, end, onTap }: Props) => (
  <KsCard padding={14} onTap={onTap}>
    <span className={styles.entry}>
      <KsIconChip icon={look.icon} color={look.color} size={42} />
      <span className={styles.texts}>
        {head && <span className={styles.head}>{head}</span>}
        <bdi className={styles.title}>{title}</bdi>
        <span className={styles.facts}>
          {subject && <bdi>{subject}</bdi>}
          <span className={styles.user}>
            <PersonIcon aria-hidden />
            <bdi>{user}</bdi>
          </span>
        </span>
      </span>
      <span className={styles.end}>{end}</span>
    </span>
  </KsCard>
);
