import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { storedChannelNames } from "@/modules/local_control/storedChannelNames";
import { deviceKey } from "./deviceQueries";
import { namesOf } from "./QuickPower";

/** @public What the company calls a device's channels. One that answers only on this Wi-Fi has the names that were kept. */
export const useChannelNames = (deviceId: string, isLocal: boolean) => {
  const services = useServices();
  const channelNames = isLocal ? storedChannelNames(services, false) : services.channelNames;
  return useLoad({
    key: deviceKey(deviceId, "channel names", isLocal),
    async load() {
      const found = await namesOf(channelNames, deviceId);
      // Taken for "none", it would leave "Output 1" there for good.
      if (!found) throw new Error("The names could not be read");
      return found;
    },
  }).data;
};
