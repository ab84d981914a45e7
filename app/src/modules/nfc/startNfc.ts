import type { Services } from "@/core/context/services";
import { queueKey } from "./queueKey";

// Most starts have no tag to run, and fetch none of the code for it.
const launchService = async (services: Services) =>
  (await import("./NfcLaunchService")).NfcLaunchService.instance(services);

/** Also while nobody is signed in: a tag that was held until somebody is would run when nobody expects it. */
export const hearLaunchTags = async (services: Services) => (await launchService(services)).init();

/** The step of `ForegroundWork`, for when the cloud answers. */
export const replayOnReturn = async (services: Services) => {
  if (await services.storage.has(queueKey)) await (await launchService(services)).retryQueue();
};
