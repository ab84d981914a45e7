import { useEffect, useEffectEvent } from "react";
import { useLogin, useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { isDenied, isFinal } from "@/utils/services/device/callDevice";
import { DeviceCapabilities } from "./DeviceCapabilities";
import { DeviceCapsStore } from "./DeviceCapsStore";
import { deviceKey } from "./deviceQueries";
import { LanKind } from "./lan/lanCommands";
import { LanControlService } from "./lan/LanControlService";
import { readOutputs, switchOutput, type Output } from "./outputs";
import { QuickPower } from "./QuickPower";

/** What a device told of its outputs. */
interface Answer {
  /** It answered in the local network, and is switched there. */
  readonly isLocal: boolean;
  readonly capabilities: DeviceCapabilities;
  readonly channels: readonly number[];
}

/** Reads and switches the outputs of a device through the platform, and in the local network when that fails. */
export const useControlPanel = (deviceId: string, name: string, known: DeviceCapabilities | undefined) => {
  const services = useServices();
  const { client, cloudStatus } = services;
  const lan = LanControlService.instance(services);
  const mayControl = useLogin(({ user }) => QuickPower.mayControl(user));
  const key = deviceKey(deviceId, "outputs");

  const askPlatform = async (): Promise<Answer> => {
    const capabilities =
      known ?? (await DeviceCapsStore.instance(services).load(deviceId)) ?? DeviceCapabilities.standard;
    // Now, for the day when the platform can't tell where the device is.
    if (mayControl) void lan.learn(deviceId, name);
    const positions = await readOutputs(services, deviceId, capabilities);
    return { isLocal: false, capabilities, channels: positions.map(({ channel }) => channel) };
  };

  const askLocally = async (): Promise<Answer | undefined> => {
    // Here every device counts from 0, so nothing is switched by these.
    const capabilities = DeviceCapsStore.instance(services).lastOf(deviceId);
    const channels = (await lan.state(deviceId))?.out.map(({ i }) => i + 1);
    return channels && { isLocal: true, capabilities, channels };
  };

  const answer = useLoad({
    key,
    async load() {
      // Nobody is kept waiting for a platform that is known to be away.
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

  const sendLocally = async ({ channel }: Output, on: boolean) => {
    const isDone = await lan.control(deviceId, {
      kind: LanKind.output,
      index: channel - 1,
      mode: Number(on),
    });
    if (!isDone) throw new Error("The device did not do it");
  };

  const send = async (output: Output, on: boolean, isWished: () => boolean) => {
    if (answer.data?.isLocal) return sendLocally(output, on);
    try {
      await switchOutput(client, output, on, 8000);
    } catch (error) {
      if (isFinal(error) || !isWished()) throw error;
      cloudStatus.reportFailure();
      const { method, params } = DeviceCapabilities.outputCall(output.capabilities, output.channel, on);
      if (!(await lan.mirror(deviceId, method, params, output.capabilities))) throw error;
      void answer.reload();
    }
  };

  return { answer, send };
};
