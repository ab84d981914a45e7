import type { Background } from "@/core/context/Background";
import type { Services } from "@/core/context/services";
import { isPhone } from "@/platform/phone";
import { queueKey } from "./queueKey";

const launchService = async (services: Services) =>
  (await import("./NfcLaunchService")).NfcLaunchService.instance(services);

/** @public */
export const nfc: Background = {
  // Also while nobody is signed in: a tag that was held until somebody is would run when nobody expects it.
  async onStart(services) {
    if (isPhone) await (await launchService(services)).init();
  },
  async onReturn(services, { reachable }) {
    if (reachable && (await services.storage.has(queueKey)))
      await (await launchService(services)).retryQueue();
  },
};
