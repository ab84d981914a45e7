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

/** The link that started the app. */
export const launchLink = async (): Promise<string | undefined> => {
  if (!isPhone) return undefined;
  const { App } = await import("@capacitor/app");
  return (await App.getLaunchUrl())?.url;
};

/** Links that open the app while it runs. */
export const onAppLink = (open: (link: string) => void): (() => void) =>
  listen((app) => app.addListener("appUrlOpen", ({ url }) => open(url)));

export const exitApp = async (): Promise<void> => {
  if (isPhone) await import("@capacitor/app").then(({ App }) => App.exitApp());
};
