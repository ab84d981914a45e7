import type { AppPlugin } from "@capacitor/app";
import type { PluginListenerHandle } from "@capacitor/core";
import { isPhone } from "./phone";

/** A browser has a back button and an address bar of its own; there nothing of this is heard. */
const listen = (start: (app: AppPlugin) => Promise<PluginListenerHandle>): (() => void) => {
  if (!isPhone) return () => undefined;
  // A plugin is a proxy that answers to every name: awaited, it would be taken for a promise.
  const handle = import("@capacitor/app").then(({ App }) => start(App));
  return () => void handle.then((listener) => listener.remove());
};

/** The phone's back key or gesture. While somebody listens, the phone itself does nothing about it. */
export const onBackKey = (listener: () => void): (() => void) =>
  listen((app) => app.addListener("backButton", listener));

/** Links that open the app, and the one that started it. */
export const onAppLink = (open: (link: string) => void): (() => void) =>
  listen(async (app) => {
    const launch = await app.getLaunchUrl();
    if (launch?.url) open(launch.url);
    return app.addListener("appUrlOpen", ({ url }) => open(url));
  });

export const exitApp = async (): Promise<void> => {
  if (isPhone) await import("@capacitor/app").then(({ App }) => App.exitApp());
};
