import { KsFullScreen, openLayer } from "@/config/themes";
import { WebAppContent } from "./WebAppContent";
import styles from "./ConnectWebView.module.css";

/** @public Opens a page of the web application above the current page, which keeps its state. */
export const showWebAppLayer = (path: string, title: string): void =>
  void openLayer((layer) => (
    <KsFullScreen layer={layer} title={title}>
      <div className={styles.layer}>
        <WebAppContent path={path} title={title} />
      </div>
    </KsFullScreen>
  ));
