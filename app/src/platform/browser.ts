import { wallLock } from "./wallLock";
import { isPhone } from "./phone";

/** Shows a web page, from where one step leads back to the app. Anything else is left alone: see `openLink`. */
export const openInBrowser = async (address: string): Promise<boolean> => {
  const url = URL.parse(address);
  if (url?.protocol !== "https:" && url?.protocol !== "http:") return false;
  if (!(await wallLock.passes())) return true;
  if (isPhone) {
    const { Browser } = await import("@capacitor/browser");
    await Browser.open({ url: url.href });
  } else window.open(url.href, "_blank", "noopener");
  return true;
};
