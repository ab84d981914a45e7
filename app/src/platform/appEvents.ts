import type { AppPlugin } from "@capacitor/app";
import type { PluginListenerHandle } from "@capacitor/core";
import { toBase64 } from "./files/base64";
import { isNew } from "./handledOnce";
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

/** Links with a scheme of the app's own only open pages. The others may sign somebody in, and are secrets. */
const isUsed = async (link: string) => {
  if (link.startsWith("kestrin:")) return false;
  const digest = await crypto.subtle.digest("SHA-256", new TextEncoder().encode(link));
  return !isNew(`link ${toBase64(new Uint8Array(digest))}`);
};

let started: string | undefined;

/** The link that started the app, unless an earlier start has used it up. */
export const launchLink = async (): Promise<string | undefined> => {
  if (!isPhone) return undefined;
  const { App } = await import("@capacitor/app");
  started = (await App.getLaunchUrl())?.url;
  return started && !(await isUsed(started)) ? started : undefined;
};

/** Links that open the app while it runs. Listen after `launchLink`: the first listener hears of that one again. */
export const onAppLink = (open: (link: string) => void): (() => void) =>
  listen((app) =>
    app.addListener("appUrlOpen", ({ url }) => {
      if (url !== started) open(url);
      started = undefined;
    }),
  );

export const exitApp = async (): Promise<void> => {
  if (isPhone) await import("@capacitor/app").then(({ App }) => App.exitApp());
};
