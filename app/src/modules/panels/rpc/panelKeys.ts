/*
 * Builds the keys under which panel data is loaded: the list's key extends that of the devices,
 * and one panel's keys start with its id.
 */
import { devicesKey } from "@/core/data/devicesKey";
export const panelKeys = {
  list: [...devicesKey, "panels"] as const,
  of: (deviceId: string, ...subject: readonly unknown[]) => ["panel", deviceId, ...subject] as const,
};
