import type { Icon } from "@/config/themes";
import { S } from "@/generated/S";
import { AppTile } from "./AppTile";
import styles from "./TileNotice.module.css";

interface Props {
  icon: Icon;
  title: string | undefined;
  text?: string;
  /** What a tap does. */
  onRetry?: (() => void) | undefined;
}

/** A tile with a few words in place of what it should show. */
export const TileNotice = ({ icon: Icon, title, text, onRetry }: Props) => (
  <AppTile className={styles.notice} onTap={onRetry}>
    <Icon />
    {title && <bdi className={styles.title}>{title}</bdi>}
    {text && <span>{text}</span>}
    {onRetry && <span className={styles.action}>{S.tryAgain}</span>}
  </AppTile>
);
