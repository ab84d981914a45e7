/*
 * Wraps `KsCard` once for rows and once for grid cells. Both set `padding` and `className` after
 * the spread props, so these win, and the grid passes `ratio` to its styles as `--ratio`.
 */
import type { CSSProperties, ReactNode } from "react";
import { KsCard } from "@/config/themes";
import styles from "./EntityCard.module.css";

interface Props {
  children: ReactNode;
  onTap?: (() => void) | undefined;
}

export const EntityListCard = (props: Props) => <KsCard {...props} padding={0} className={styles.list} />;

/** `ratio` is width to height. */
export const EntityGridCard = ({ ratio = 1.04, ...props }: Props & { ratio?: number | undefined }) => (
  <div style={{ "--ratio": ratio } as CSSProperties}>
    <KsCard {...props} padding={0} className={styles.grid} />
  </div>
);
