import { useLoad } from "@/core/data/useLoad";
import { deviceKey } from "./deviceQueries";
import { namesOf } from "./QuickPower";

/** @public What the company calls a device's channels. */
export const useChannelNames = (deviceId: string) =>
  useLoad({
    key: deviceKey(deviceId, "channel names"),
    async load({ channelNames }) {
      const found = await namesOf(channelNames, deviceId);
      // Taken for "no names", a failure would leave "Output 1" there for good.
      if (!found) throw new Error("The names could not be read");
      return found;
    },
  }).data;
