import { settings } from "@/config/settings";
import { isPhone } from "./phone";

/** A blank page: the popup is closed as soon as it gets there. */
const blankPage = "signed-in.html";

/** Where a sign-in page in the browser has to return to. */
export const returnAddress = (): string =>
  isPhone ? `${settings.oauthScheme}://signed-in` : new URL(blankPage, document.baseURI).href;
