import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { channelNameFor } from "@/utils/services/brand/channelNames";
import { deviceKey } from "./deviceQueries";
import { namesOf } from "./QuickPower";

/** @public What the company calls each output of a device: "" for one without a name, or while nobody can tell. */
export const useOutputNames = (deviceId = "") => {
  const { channelNames } = useServices();
  const { data } = useLoad({
    key: deviceKey(deviceId, "output names"),
    load: async () => (await namesOf(channelNames, deviceId)) ?? [],
    enabled: deviceId !== "",
  });
  return (channel: number) => channelNameFor(`do${channel}`, data, undefined, "");
};
