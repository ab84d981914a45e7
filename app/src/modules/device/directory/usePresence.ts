import { useLive } from "@/core/live/useLive";
import type { ListedDevice } from "./ListedDevice";
import { useCatchUp } from "./useDevices";

/** Whether a device is online right now, and else when it was last heard. */
export const usePresence = (device: ListedDevice) => {
  const listed = { ts: device.activeTs ?? 0, value: String(device.active) };
  const active = useLive(device.id, "ATTRIBUTES", "active", listed);
  const online = active?.value === undefined ? device.active : active.value === "true";
  useCatchUp(online !== device.active);
  // If the device went offline after the list was loaded, it was last heard when that was reported.
  const lastActivity = device.active && !online ? active?.ts : device.lastActivity;
  return { online, lastActivity };
};
