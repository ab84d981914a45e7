import type { ReactNode } from "react";
import { KsCard } from "../surfaces/KsCard";
import { KsSectionHeader } from "../surfaces/KsSectionHeader";
import styles from "./KsGroup.module.css";

interface Props {
  /** Rows of any kind: KsRow, KsValueRow, KsSwitchTile. Without one, the group doesn't show. */
  children: ReactNode;
  /** A heading above the card. */
  title?: string | undefined;
  /** At the end of the heading, for example a text button. */
  trailing?: ReactNode;
  className?: string | undefined;
}

/** Rows that belong together, as one card. */
export const KsGroup = ({ children, title, trailing, className = "" }: Props) => (
  <div className={`${styles.group} ${className}`}>
    {title && <KsSectionHeader title={title} trailing={trailing} />}
    <KsCard padding={0} className={styles.rows}>
      {children}
    </KsCard>
  </div>
);
