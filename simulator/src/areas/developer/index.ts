import type { Ground } from "../../ground";
import { createApiKeys } from "./apiKeys";
import { createWebhooks } from "./webhooks";

/** Access to the company's data from outside the app. */
export const developerArea = (world: Ground) => ({
  apiKeys: createApiKeys(world),
  webhooks: createWebhooks(world),
});
