import { KsFullScreen, openLayer } from "@/config/themes";
import { WebAppContent } from "./WebAppContent";
import styles from "./ConnectWebView.module.css";

/** @public A page of the web application above the present one, which keeps all that it holds. */
export const showWebAppLayer = (path: string, title: string): void =>
  void openLayer((layer) => (
    <KsFullScreen layer={layer} title={title}>
      <div className={styles.layer}>
        <WebAppContent path={path} title={title} />
      </div>
    </KsFullScreen>
  ));
