import { detailPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const webPages = {
  "/url/:link": shellPage(async () => (await import("./UrlPage")).UrlPage),
  "/web": detailPage(async () => (await import("./ConnectWebView")).ConnectWebView),
} satisfies FeaturePages;
