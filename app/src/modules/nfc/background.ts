import type { Background } from "@/core/context/Background";
import { isPhone } from "@/platform/phone";
import { queueKey } from "./queueKey";

/** @public */
export const nfc: Background = {
  // Also while nobody is signed in: a tag that waited for a sign-in would run when nobody expects it.
  async onStart(services) {
    if (!isPhone) return;
    const { hearTags, NfcLaunchService } = await import("./NfcLaunchService");
    await hearTags((tag) => NfcLaunchService.instance(services).handle(tag));
  },
  async onReturn(services, { reachable }) {
    if (!reachable || !(await services.storage.has(queueKey))) return;
    const { NfcLaunchService } = await import("./NfcLaunchService");
    await NfcLaunchService.instance(services).retryQueue();
  },
};
