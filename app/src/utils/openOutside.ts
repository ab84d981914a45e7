import { showErrorNotification } from "@/config/themes/overlay/overlay";
import { S } from "@/generated/S";
import { openLink } from "@/platform/openLink";

/** Opens a link outside the app, and says so when nothing on the phone can. */
export const openOutside = async (address: string): Promise<void> => {
  const opened = await openLink(address).catch(() => false);
  if (!opened) showErrorNotification(S.cantLaunchUrlLink(address));
};
