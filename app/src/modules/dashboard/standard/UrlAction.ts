import { ksConfirm, showErrorNotification } from "@/config/themes";
import { S } from "@/generated/S";
import { openLink } from "@/platform/openLink";

const allowed = new Set(["http:", "https:", "mailto:", "tel:", "sms:", "geo:"]);

/** Only a number: with "*" and "#" a page could have the phone forward its calls. */
const numberToCall = /^tel:(\+?(?:[\d().,-]|%20)+(?:;ext=\d+)?)$/;

/** `declined`: people were asked, and said no. */
type Launch = { readonly launched: boolean; readonly declined?: true };

/** @public */
export const UrlAction = {
  /** Opens outside the app what a page or a text names. Never fails, and asks before a call. */
  async tryLaunch(address: string): Promise<Launch> {
    const url = URL.parse(address);
    if (!url || !allowed.has(url.protocol)) return { launched: false };
    if (url.protocol === "tel:") {
      const number = numberToCall.exec(url.href)?.[1]?.replaceAll("%20", " ");
      if (number === undefined) return { launched: false };
      const question = { title: S.wvCallTitle(number), message: S.wvCallAsk, confirmLabel: S.wvCall };
      if (!(await ksConfirm(question))) return { launched: false, declined: true };
    }
    return { launched: await openLink(url.href).catch(() => false) };
  },

  /** The same, and says so when nothing could open it. */
  async follow(address: string): Promise<void> {
    const { launched, declined } = await UrlAction.tryLaunch(address);
    if (!launched && !declined) showErrorNotification(S.cantLaunchUrlLink(address));
  },
};
