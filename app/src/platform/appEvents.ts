import type { AppPlugin } from "@capacitor/app";
import type { PluginListenerHandle } from "@capacitor/core";
import { toBase64 } from "./files/base64";
import { isNew } from "./handledOnce";
import { isPhone } from "./phone";

/** A browser has its own back button and address bar, so there are no such events. */
const listen = (start: (app: AppPlugin) => Promise<PluginListenerHandle>): (() => void) => {
  if (!isPhone) return () => undefined;
  // A plugin is a proxy with a method for every name, so `await` would take it for a promise.
  const handle = import("@capacitor/app").then(({ App }) => start(App));
  return () => void handle.then((listener) => listener.remove());
};

/** The phone's back key or gesture. While somebody listens, the phone itself does nothing about it. */
export const onBackKey = (listener: () => void): (() => void) =>
  listen((app) => app.addListener("backButton", listener));

/**
 * Links with the app's own scheme only open pages, and may do so again. Others may sign somebody in: they are secrets,
 * so only their hash is stored.
 */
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
