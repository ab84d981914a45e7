import { showErrorNotification } from "@/config/themes/overlay/overlay";
import { S } from "@/generated/S";
import { openInBrowser } from "@/platform/browser";
import { openLink, openStore } from "@/platform/openLink";

const orSay = async (opening: Promise<boolean>, why: string): Promise<void> => {
  if (!(await opening.catch(() => false))) showErrorNotification(why);
};

/** Opens a link outside the app, and says so when nothing on the phone can. */
export const openOutside = (address: string) => orSay(openLink(address), S.cantLaunchUrlLink(address));

/** The same for a web page, from where one step leads back to the app. */
export const openWebPage = (address: string) => orSay(openInBrowser(address), S.cantLaunchUrlLink(address));

/** The same for the app's page in the store. */
export const openInStore = (address = "") => orSay(openStore(address), S.appUpNoStore);
