import { isPhone } from "./phone";

/** Opens the app's page in the store. The address comes from a server, so it may be nothing but that or a web page. */
export const openStore = async (address: string): Promise<boolean> => {
  const protocol = URL.parse(address)?.protocol;
  if (protocol !== "https:" && protocol !== "market:") return false;
  if (isPhone) {
    const { AppLauncher } = await import("@capacitor/app-launcher");
    return (await AppLauncher.openUrl({ url: address })).completed;
  }
  if (protocol === "https:") window.open(address, "_blank", "noopener");
  return protocol === "https:";
};
