import { useServices } from "@/core/context/services";
import * as read from "@/utils/read";
import type { DeviceCommand } from "./commandDevice";
import { DeviceCapabilities } from "./DeviceCapabilities";
import type { Output } from "./outputs";
import { QuickPower } from "./QuickPower";
import { setCommand } from "./setCommand";
import { useChannel, type ChannelOptions } from "./useChannel";

export interface OutputOptions
  extends Pick<ChannelOptions<boolean>, "name" | "reported" | "failed">, Pick<DeviceCommand, "refusedBy"> {
  readonly online: boolean;
  /** For how many milliseconds the device may take to answer. */
  readonly timeout?: number;
  /** It was found only in the local network, so the numbering of its outputs may be unknown. */
  readonly isLocal?: boolean;
}

/** @public A switch that shows its new position at once, in every view of the output. */
export const useOutput = (output: Output, options: OutputOptions) => {
  const { online, name, refusedBy, timeout = 5000, isLocal = false } = options;
  const services = useServices();
  const { known, state, set } = useChannel({
    deviceId: output.deviceId,
    key: DeviceCapabilities.outputKey(output.capabilities, output.channel),
    read: read.onOff,
    ...options,
    confirm(value) {
      return QuickPower.confirm(services.channelNames, output, value === 1, name);
    },
    command(value) {
      const { call, local } = setCommand("output", output.channel, value, output.capabilities);
      return { call: isLocal || !call ? undefined : { ...call, timeout }, refusedBy, local };
    },
  });
  return {
    /** Whether it is on. */
    known,
    state,
    /** Undefined for a device that is offline, and for people who may only look. */
    change: online && set ? (on: boolean) => set(Number(on)) : undefined,
  };
};
