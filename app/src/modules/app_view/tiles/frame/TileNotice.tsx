import type { Icon } from "@/config/themes";
import { AppTile } from "./AppTile";
import styles from "./TileNotice.module.css";

interface Props {
  icon: Icon;
  title: string | undefined;
  text?: string;
  /** What a tap does. */
  action?: string | undefined;
  onTap?: (() => void) | undefined;
}

/** A tile with a few words in place of what it should show. */
export const TileNotice = ({ icon: Icon, title, text, action, onTap }: Props) => (
  <AppTile className={styles.notice} onTap={onTap}>
    <Icon />
    {title && <bdi className={styles.title}>{title}</bdi>}
    {text && <span>{text}</span>}
    {action && <span className={styles.action}>{action}</span>}
  </AppTile>
);
