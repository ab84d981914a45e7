import type { AppPlugin } from "@capacitor/app";
import type { BrowserPlugin } from "@capacitor/browser";
import { isPhone } from "./phone";

/** The phone reports a closed browser a little before or after the address for which it was closed. */
const lateAddress = 1_000;

/**
 * Opens another provider's sign-in page in the system's browser, or in a popup, and resolves to the address that it
 * returned to. `undefined` if people closed it.
 */
export const signInOnTheWeb = async (page: string, returnTo: string): Promise<URL | undefined> => {
  if (!isPhone) return inPopup(page, returnTo);
  const [{ App }, { Browser }] = await Promise.all([import("@capacitor/app"), import("@capacitor/browser")]);
  return inSystemBrowser(App, Browser, page, returnTo);
};

const inPopup = (page: string, returnTo: string) => {
  const popup = window.open(page, "", "popup,width=480,height=720");
  if (!popup) throw new Error("The browser opened no window");
  // Otherwise the page in the popup could navigate this one while nobody is looking at it.
  popup.opener = null;
  return new Promise<URL | undefined>((resolve) => {
    const timer = setInterval(() => {
      const address = popup.closed ? undefined : addressOf(popup);
      if (!popup.closed && !address?.startsWith(returnTo)) return;
      clearInterval(timer);
      popup.close();
      resolve(address === undefined ? undefined : new URL(address));
    }, 100);
  });
};

/** The engine only reveals the address once the window is back on this origin. */
const addressOf = (popup: Window) => {
  try {
    return popup.location.href;
  } catch {
    return undefined;
  }
};

const inSystemBrowser = async (app: AppPlugin, browser: BrowserPlugin, page: string, returnTo: string) => {
  const { promise, resolve } = Promise.withResolvers<URL | undefined>();
  const listeners = await Promise.all([
    app.addListener("appUrlOpen", ({ url }) => {
      if (url.startsWith(returnTo)) resolve(new URL(url));
    }),
    browser.addListener("browserFinished", () => void setTimeout(() => resolve(undefined), lateAddress)),
  ]);
  try {
    await browser.open({ url: page });
    return await promise;
  } finally {
    // The phone closes the page itself when the app is opened over it. Asked to, the plugin might open it again.
    for (const listener of listeners) void listener.remove();
  }
};
