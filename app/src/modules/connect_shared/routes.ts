// Pages of the web application, embedded in the app. The platform's own dashboards are embedded in `dashboard`.

import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const webPages = {
  "/url/:link": shellPage(async () => (await import("./UrlPage")).UrlPage),
  "/web": detailPage(async () => (await import("./ConnectWebView")).ConnectWebView),
} satisfies FeaturePages;
