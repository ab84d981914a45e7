import type { ReactNode } from "react";
import PersonIcon from "~icons/material-symbols/person-outline-rounded";
import { KsCard, KsIconChip, KsLine, KsParts } from "@/config/themes";
import type { Icon } from "@/config/themes/surfaces/KsIconChip";
import styles from "./EntryCard.module.css";

export interface ActionLook {
  readonly icon: Icon;
  readonly color: string;
}

interface Props {
  look: ActionLook;
  /** One EntryLine or more, above the name of the user. */
  children: ReactNode;
  /** The thing that was changed, unless the lines above name it. */
  subject?: string | undefined;
  user: string;
  /** At the end of the last line. */
  end: ReactNode;
  onTap: () => void;
}

/** Who did what: an entry of the change log or of the audit log. */
export const EntryCard = ({ look, children, subject, user, end, onTap }: Props) => (
  <KsCard padding={14} onTap={onTap}>
    <KsLine as="span" gap={12}>
      <KsIconChip icon={look.icon} color={look.color} size={42} />
      <span className={styles.lines}>
        {children}
        <EntryLine end={end}>
          <span className={styles.facts}>
            {subject && <bdi className={styles.subject}>{subject}</bdi>}
            <span className={styles.user}>
              <PersonIcon />
              <bdi>{user}</bdi>
            </span>
          </span>
        </EntryLine>
      </span>
    </KsLine>
  </KsCard>
);

export const EntryLine = ({ children, end }: { children: ReactNode; end: ReactNode }) => (
  <span className={styles.line}>
    {children}
    {end && <span className={styles.end}>{end}</span>}
  </span>
);

/** `lines` is the maximum before the text is cut. */
export const EntryTitle = ({ text, lines = 2 }: { text: string; lines?: number }) => (
  <bdi className={styles.title} style={{ WebkitLineClamp: `calc(${lines} + var(--ks-more-lines))` }}>
    <KsParts text={text} />
  </bdi>
);
