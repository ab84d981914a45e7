import { KsFullScreen, openLayer } from "@/config/themes";
import { webAppUrl } from "./webApp";
import { WebAppFrame } from "./WebAppFrame";
import styles from "./ConnectWebView.module.css";

/** @public A page of the web application above the present one, which keeps all that it holds. */
export const showWebAppLayer = (path: string, title: string): void => {
  const url = webAppUrl(path);
  if (!url) return;
  void openLayer((layer) => (
    <KsFullScreen layer={layer} title={title}>
      <div className={styles.layer}>
        <WebAppFrame url={url} title={title} />
      </div>
    </KsFullScreen>
  ));
};
