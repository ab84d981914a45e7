import { isPhone } from "./phone";

/** Shows an address outside the app. Anything but a web page is left alone. */
export const openInBrowser = async (address: string): Promise<boolean> => {
  const url = URL.parse(address);
  if (url?.protocol !== "https:" && url?.protocol !== "http:") return false;
  if (isPhone) {
    const { Browser } = await import("@capacitor/browser");
    await Browser.open({ url: url.href });
  } else window.open(url.href, "_blank", "noopener");
  return true;
};
