import { S } from "@/generated/S";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { DeviceRefusal, isDeviceOffline } from "@/utils/services/device/callDevice";

/** `offline` is the page's own sentence for a device that is away. */
export const whyNotRead = (error: unknown, offline = S.dcOffline) => {
  if (error instanceof DeviceRefusal) return error.said ?? offline;
  return isDeviceOffline(error) ? offline : whyNotDone(error, offline);
};

/** `refused` is said for a device that says no without words of its own. */
export const whyNotSaved = (error: unknown, refused = S.dcRefused) => {
  if (error instanceof DeviceRefusal) return error.said ?? refused;
  return isDeviceOffline(error) ? S.dcSaveFailed : whyNotDone(error, S.dcSaveFailed);
};
