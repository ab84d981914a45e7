import { useLogin, useServices, type Services } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { useLive } from "@/core/live/useLive";
import { S } from "@/generated/S";
import { keptChannelNames } from "@/modules/local_control/keptChannelNames";
import type { ChannelNamesStore } from "@/utils/services/brand/ChannelNamesStore";
import { isFinal } from "@/utils/services/device/callDevice";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import type { LiveValue } from "@/utils/services/live/LiveValues";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { isOn, thingOf, type Output } from "./outputs";
import { QuickPower } from "./QuickPower";

export interface OutputOptions {
  readonly online: boolean;
  /** What the question calls it, unless the company has a name for it. */
  readonly name: string;
  /** What was fetched with the list that shows it. */
  readonly reported?: LiveValue | undefined;
  /**
   * For another road than the platform alone. It tries no second one for a command that isn't wished any more: that
   * would start again what has been stopped.
   */
  readonly send?: (output: Output, on: boolean, isWished: () => boolean) => Promise<unknown>;
  /** Who knows which outputs ask first, where that isn't the backend. */
  readonly channelNames?: Pick<ChannelNamesStore, "load">;
  /** What a device says that has no words of its own. */
  readonly failed?: string;
}

/** Only for a failure, so it stays out of the first download. */
const findWayOnWifi = async (services: Services, { deviceId }: Output) => {
  const { wayOnWifi } = await import("./lan/wayOnWifi");
  const onTap = await wayOnWifi(services, deviceId).catch(() => undefined);
  return onTap && { label: S.lnUseLocal, onTap };
};

/** @public A switch that shows its new position at once, in every view of the output. */
export const useOutput = (output: Output, options: OutputOptions) => {
  const { online, name, reported, send, failed = S.dcpFailed } = options;
  const services = useServices();
  const { client, cloudStatus, live } = services;
  const mayControl = useLogin(({ user }) => QuickPower.mayControl(user));
  const { deviceId } = output;
  const key = DeviceCapabilities.outputKey(output.capabilities, output.channel);
  const reading = useLive(deviceId, "TIMESERIES", key, reported);

  const { run, state } = useAction<boolean>({
    command: (on) => ({ to: thingOf(output), stops: !on, name }),
    confirm(on) {
      const isAway = !cloudStatus.reachable.getState();
      const names = isAway ? keptChannelNames(services, false) : services.channelNames;
      return QuickPower.confirm(options.channelNames ?? names, output, on, name);
    },
    atOnce: (on) => live.wish(deviceId, key, on ? "1" : "0"),
    run: (on, isWished) => (send ? send(output, on, isWished) : QuickPower.set(client, output, on)),
    failed: (error) => whyNotSwitched(error, name, failed),
    wayOut: async (error) => (send || isFinal(error) ? undefined : findWayOnWifi(services, output)),
  });

  return {
    /** Undefined until somebody has told. */
    on: reading && isOn(reading.value),
    state,
    /** Undefined for a device that can't hear it, and for people who may only look. */
    change: online && mayControl ? (on: boolean) => void run(on) : undefined,
  };
};
