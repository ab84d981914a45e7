import { useEffect, useEffectEvent } from "react";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { useViewer, whoMayControl } from "@/core/navigation/access";
import { isDenied } from "@/utils/services/device/callDevice";
import { isDeviceNo, when } from "@/utils/services/failure/failureOf";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { DeviceCapsStore } from "./DeviceCapsStore";
import { deviceKey } from "./deviceQueries";
import { LanControlService } from "./lan/LanControlService";
import { readOutputs } from "./outputs";

/** What a device told of its outputs. */
interface Answer {
  /** It answered in the local network, and is switched there. */
  readonly isLocal: boolean;
  readonly capabilities: DeviceCapabilities;
  readonly channels: readonly number[];
}

/** The outputs of a device, as it tells them through the platform, or in the local network when that fails. */
export const useControlPanel = (deviceId: string, name: string, known: DeviceCapabilities | undefined) => {
  const services = useServices();
  const { cloudStatus } = services;
  const lan = LanControlService.instance(services);
  const mayControl = whoMayControl(useViewer());
  const key = deviceKey(deviceId, "outputs");

  const askPlatform = async (): Promise<Answer> => {
    const capabilities =
      known ?? (await DeviceCapsStore.instance(services).load(deviceId)) ?? DeviceCapabilities.standard;
    // Learns the local address now, for when the platform is unreachable.
    if (mayControl) void lan.learn(deviceId, name);
    const { output_num } = capabilities;
    // A device that has never reported any outputs, and refuses to, has none.
    const hasNone = (error: unknown) => output_num === undefined && isDeviceNo(error);
    const positions =
      output_num === 0 ? [] : await readOutputs(services, deviceId, capabilities).catch(when(hasNone, []));
    return { isLocal: false, capabilities, channels: positions.map(({ channel }) => channel) };
  };

  const askLocally = async (): Promise<Answer | undefined> => {
    // In the local network every device counts from 0, so these don't select the output.
    const capabilities = DeviceCapsStore.instance(services).lastOf(deviceId);
    const channels = (await lan.state(deviceId))?.out.map(({ i }) => i + 1);
    return channels && { isLocal: true, capabilities, channels };
  };

  const answer = useLoad({
    key,
    async load() {
      // While the platform is known to be unreachable, the local network comes first.
      const isAway = !cloudStatus.reachable.getState();
      try {
        return (isAway && (await askLocally())) || (await askPlatform());
      } catch (error) {
        if (isDenied(error)) throw error;
        cloudStatus.reportFailure();
        const local = !isAway && (await askLocally());
        if (local) return local;
        throw error;
      }
    },
  });

  const reload = useEffectEvent(() => void answer.reload());
  useEffect(() => cloudStatus.reachable.subscribe(() => reload()), [cloudStatus]);

  return answer;
};
