import type { ReactNode } from "react";
import { useSearchParams } from "react-router";
import { settings } from "@/config/settings";
import { KsAppBar } from "@/config/themes";
import { WebAppContent } from "./WebAppContent";
import styles from "./ConnectWebView.module.css";

/** `webAppLink` makes the paths that lead here. */
export function ConnectWebView() {
  const [query] = useSearchParams();
  return <WebAppPage path={query.get("path") ?? "/"} title={query.get("title") || settings.webAppName} />;
}

/** @public A page of the web application under the app's own bar. */
export function WebAppPage({ path, title, actions }: { path: string; title: string; actions?: ReactNode }) {
  return (
    <div className={styles.page}>
      <KsAppBar title={title} actions={actions} />
      <main>
        <WebAppContent path={path} title={title} />
      </main>
    </div>
  );
}
