import { settings } from "@/config/settings";
import { showSnack } from "@/config/themes/overlay/overlay";
import { S } from "@/generated/S";
import { openLink } from "@/platform/openLink";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";

/** The address of a path that a server named. Undefined for one that could lead to another host. */
export const addressOn = (server: string, named: unknown): string | undefined => {
  if (typeof named !== "string" || !/^\/(?![/\\])/.test(named)) return undefined;
  const address = URL.parse(server + named);
  return address?.origin === new URL(server).origin ? address.href : undefined;
};

/** Opens the device's own web page in the browser, by way of the backend, or says why not. */
export const openDevicePage = async (backend: Pick<KestrinBackend, "post">, id: string): Promise<void> => {
  try {
    const reply = read.object(await backend.post(path`/api/devices/${id}/remote`, {}));
    // The address grants access to the device, so no message and no log may contain it.
    const address = addressOn(settings.brandUrl, reply["path"]);
    if (!address || !(await openLink(address))) showSnack(S.rmNotOpened);
  } catch (error) {
    showSnack(whyNotDone(error, S.rmNotOpened));
  }
};
