import { useSearchParams } from "react-router";
import WrongWayIcon from "~icons/material-symbols/wrong-location-outline-rounded";
import { settings } from "@/config/settings";
import { KsAppBar, KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import { webAppUrl } from "./webApp";
import { WebAppFrame } from "./WebAppFrame";
import styles from "./ConnectWebView.module.css";

/** A page of the web application under the app's own bar. `webAppLink` makes the paths that lead here. */
export function ConnectWebView() {
  const [query] = useSearchParams();
  const title = query.get("title") || settings.webAppName;
  const url = webAppUrl(query.get("path") ?? "/");
  return (
    <div className={styles.page}>
      <KsAppBar title={title} />
      <main>
        {url ? (
          <WebAppFrame key={url.href} url={url} title={title} />
        ) : (
          <KsEmptyState icon={WrongWayIcon} title={S.notFound} />
        )}
      </main>
    </div>
  );
}
