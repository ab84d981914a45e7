import OfflineIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import { KsEmptyState } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { useWebDownloads } from "./useWebDownloads";
import { useWebFrame } from "./useWebFrame";
import { WebCover } from "./WebCover";
import styles from "./WebAppFrame.module.css";

interface Props {
  /** An address inside the web application, as `webAppUrl` gives it. */
  url: URL;
  title: string;
}

/** A page of the web application, signed in as the user. It can open links outside, but not navigate the app itself. */
export function WebAppFrame({ url, title }: Props) {
  const { frame, drawn, retry } = useWebFrame(url.href, useServices().webSession);
  useWebDownloads(frame, url.origin);
  if (drawn === "failed") return <KsEmptyState icon={OfflineIcon} title={S.cmLoadFailed} onRetry={retry} />;
  return (
    <div className={styles.room}>
      <iframe
        ref={frame}
        className={styles.frame}
        src={url.href}
        title={title}
        // Its origin isn't the app's, so the sandbox still keeps it from navigating the app.
        // eslint-disable-next-line react/iframe-missing-sandbox
        sandbox="allow-scripts allow-same-origin allow-forms allow-modals allow-downloads allow-popups allow-popups-to-escape-sandbox"
        allow="fullscreen; clipboard-write"
      />
      {drawn === "loading" && <WebCover />}
    </div>
  );
}
