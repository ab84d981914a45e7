/*
 * Loads the firmware modules only when needed: to resume kept updates, or to clear the
 * `FirmwareStore` on removal.
 */
import type { Background } from "@/core/context/Background";

/** @public */
export const firmware: Background = {
  unfinished: {
    updates: async (services, kept) =>
      (await import("./cloud/UpdateTracker")).UpdateTracker.instance(services).resume(kept),
  },
  onRemove: async () => (await import("./image/FirmwareStore")).FirmwareStore.instance.clear(),
};
