import { useServices } from "@/core/context/services";
import { keptChannelNames } from "@/modules/local_control/keptChannelNames";
import type { DeviceCommand } from "./commandDevice";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { isOn, outputCommand, type Output } from "./outputs";
import { QuickPower } from "./QuickPower";
import { useChannel, type ChannelOptions } from "./useChannel";

export interface OutputOptions
  extends Pick<ChannelOptions, "name" | "reported" | "failed">, Pick<DeviceCommand, "refusedBy"> {
  readonly online: boolean;
  /** It was only found in the local network, and may not have told how it counts. */
  readonly isLocal?: boolean;
}

/** @public A switch that shows its new position at once, in every view of the output. */
export const useOutput = (output: Output, options: OutputOptions) => {
  const { online, name, refusedBy, isLocal = false } = options;
  const services = useServices();
  const { value, oldSince, state, set } = useChannel({
    deviceId: output.deviceId,
    key: DeviceCapabilities.outputKey(output.capabilities, output.channel),
    ...options,
    confirm(value) {
      const isAway = !services.cloudStatus.reachable.getState();
      const names = isAway ? keptChannelNames(services, false) : services.channelNames;
      return QuickPower.confirm(names, output, value === 1, name);
    },
    command(value) {
      const { call, local } = outputCommand(output, value === 1);
      return { call: isLocal ? undefined : call, refusedBy, local };
    },
  });
  return {
    /** Undefined until somebody has told. */
    on: value === undefined ? undefined : isOn(value),
    oldSince,
    state,
    /** Undefined for a device that can't hear it, and for people who may only look. */
    change: online && set ? (on: boolean) => set(Number(on)) : undefined,
  };
};
