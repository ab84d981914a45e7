import { useState } from "react";
import { KsSpinner } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./AppWebPage.module.css";

interface Props {
  address: string;
  title: string | undefined;
  /** Its videos may start without a tap. */
  autoplay?: boolean;
}

/**
 * An external web page. Wherever it leads, it has no origin, so it can reach neither the app nor the session of the
 * web application. It can't open windows or other apps.
 */
export const AppWebPage = ({ address, title, autoplay = false }: Props) => {
  const [isLoaded, setLoaded] = useState(false);
  return (
    <>
      {!isLoaded && (
        <span className={styles.loading}>
          <KsSpinner />
        </span>
      )}
      <iframe
        className={styles.page}
        src={address}
        title={title || S.url}
        sandbox="allow-scripts allow-forms"
        allow={autoplay ? "autoplay *" : "autoplay 'none'"}
        referrerPolicy="no-referrer"
        loading="lazy"
        onLoad={() => setLoaded(true)}
      />
    </>
  );
};
