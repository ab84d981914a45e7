import type { ReactNode } from "react";
import { useSearchParams } from "react-router";
import WrongWayIcon from "~icons/material-symbols/wrong-location-outline-rounded";
import { settings } from "@/config/settings";
import { KsAppBar, KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import { webAppUrl } from "./webApp";
import { WebAppFrame } from "./WebAppFrame";
import styles from "./ConnectWebView.module.css";

/** `webAppLink` makes the paths that lead here. */
export function ConnectWebView() {
  const [query] = useSearchParams();
  return <WebAppPage path={query.get("path") ?? "/"} title={query.get("title") || settings.webAppName} />;
}

/** @public A page of the web application under the app's own bar. */
export function WebAppPage({ path, title, actions }: { path: string; title: string; actions?: ReactNode }) {
  const url = webAppUrl(path);
  return (
    <div className={styles.page}>
      <KsAppBar title={title} actions={actions} />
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
