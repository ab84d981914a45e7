import { S } from "@/generated/S";
import styles from "./AppWebPage.module.css";

interface Props {
  address: string;
  title: string | undefined;
  /** Its videos may start without a tap. */
  autoplay?: boolean;
}

/**
 * Somebody's web page. It has no origin, wherever it leads: so it can reach neither the app nor the session that
 * the web application keeps. It opens no window and no other app.
 */
export const AppWebPage = ({ address, title, autoplay = false }: Props) => (
  <iframe
    className={styles.page}
    src={address}
    title={title || S.url}
    sandbox="allow-scripts allow-forms"
    allow={autoplay ? "autoplay *" : "autoplay 'none'"}
    referrerPolicy="no-referrer"
    loading="lazy"
  />
);
