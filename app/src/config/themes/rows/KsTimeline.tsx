import type { ReactNode } from "react";
import ChevronIcon from "~icons/material-symbols/chevron-right-rounded";
import { isolated } from "../isolated";
import { KsCard } from "../surfaces/KsCard";
import { KsIconChip, type Icon } from "../surfaces/KsIconChip";
import { KsPressable } from "../surfaces/KsPressable";
import styles from "./KsTimeline.module.css";

/** A card of KsTimelineRows, joined by a line. */
export const KsTimeline = ({ children }: { children: ReactNode }) => (
  <KsCard padding={6}>
    <ol>{children}</ol>
  </KsCard>
);

interface Props {
  icon: Icon;
  /** Any CSS colour. */
  color?: string | undefined;
  title: ReactNode;
  subtitle?: ReactNode;
  /** When it happened, as it is to be read. */
  time?: string | undefined;
  onTap?: (() => void) | undefined;
  /** The tap opens another page: an arrow at the end says so. False keeps its room, so that times line up. */
  opens?: boolean | undefined;
  /** Under the texts: pills, a button, unfolded steps. */
  children?: ReactNode;
}

/** One thing that happened. */
export const KsTimelineRow = ({ icon, color, title, subtitle, time, onTap, opens, children }: Props) => (
  <li className={styles.item}>
    <KsPressable onTap={onTap} withControls={Boolean(children)} scale={0.99} className={styles.row}>
      <KsIconChip icon={icon} color={color} size={30} />
      <div className={styles.texts}>
        <div className={styles.head}>
          <span className={styles.title}>{isolated(title)}</span>
          {time && <bdi className={styles.time}>{time}</bdi>}
        </div>
        {subtitle && <div className={styles.subtitle}>{isolated(subtitle)}</div>}
        {children && <div className={styles.more}>{children}</div>}
      </div>
      {opens !== undefined && (
        <ChevronIcon className={styles.arrow} visibility={opens ? undefined : "hidden"} />
      )}
    </KsPressable>
  </li>
);
