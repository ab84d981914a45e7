import { isOnWifi } from "@/platform/net/network";
import type { WebSession } from "@/utils/services/brand/WebSession";
import { webAppUrl } from "./webApp";

const asked = new WeakSet<object>();

/** @public Fills the engine's cache with the web application, so that it opens fast when people want it. */
export const ConnectWarmup = {
  /** Runs once per start of the app, and only on Wi-Fi, because nobody has asked for this download. */
  start(webSession: Pick<WebSession, "visitUnseen">) {
    if (asked.has(webSession)) return;
    asked.add(webSession);
    const url = webAppUrl("/dashboards");
    if (url && isOnWifi()) webSession.visitUnseen(url.href);
  },
};
