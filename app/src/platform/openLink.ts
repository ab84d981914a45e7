import { wallLock } from "./wallLock";
import { isPhone } from "./phone";

/** These lead into the phone's files, the app's own page or the inside of another app. */
const refused = new Set(
  ["javascript", "data", "blob", "file", "content", "about", "intent", "android-app"].map(
    (name) => `${name}:`,
  ),
);

/** Opens an address outside the app: a web page, a mail, a phone number, another app. False when nothing can. */
export const openLink = async (address: string): Promise<boolean> => {
  const url = URL.parse(address);
  if (!url || refused.has(url.protocol)) return false;
  if (!(await wallLock.passes())) return true;
  if (isPhone) {
    const { AppLauncher } = await import("@capacitor/app-launcher");
    return (await AppLauncher.openUrl({ url: url.href })).completed;
  }
  const isPage = url.protocol === "https:" || url.protocol === "http:";
  window.open(url.href, isPage ? "_blank" : "_self", "noopener");
  return true;
};

/** Opens the app's page in the store. The address comes from a server, so it may be nothing but that or a web page. */
export const openStore = async (address: string): Promise<boolean> => {
  const protocol = URL.parse(address)?.protocol;
  const isStore = protocol === "https:" || (protocol === "market:" && isPhone);
  return isStore && openLink(address).catch(() => false);
};
