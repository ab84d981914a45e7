import { settings } from "@/config/settings";
import { isPhone } from "./phone";

/** A page that is blank: the popup is closed as soon as it is there. */
const blankPage = "signed-in.html";

/** Where a sign-in page in the browser has to return to. */
export const returnAddress = (): string =>
  isPhone ? `${settings.oauthScheme}://signed-in` : new URL(blankPage, document.baseURI).href;
