import { useQueryClient } from "@tanstack/react-query";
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
  readonly positions: readonly { readonly channel: number; readonly on: boolean }[];
  /** On the server's clock, to be compared with live readings. */
  readonly ts: number;
}

/** Far less than lies between two reports. */
const aMoment = 0.01;

/** Reads and switches the outputs of a device through the platform, and in the local network when that fails. */
export const useControlPanel = (deviceId: string, name: string, known: DeviceCapabilities | undefined) => {
  const services = useServices();
  const { client, cloudStatus, live } = services;
  const lan = LanControlService.instance(services);
  const mayControl = useLogin(({ user }) => QuickPower.mayControl(user));
  const queries = useQueryClient();
  const key = deviceKey(deviceId, "outputs");
  const lastAnswer = () => queries.getQueryData<Answer>(key);

  /** An answer has no time, and this phone's clock may be wrong: it is just newer than all that was known before. */
  const timeOfAnswer = (capabilities: DeviceCapabilities) => {
    const last = lastAnswer();
    const heard = Array.from({ length: capabilities.output_num ?? last?.positions.length ?? 0 }, (_, at) =>
      live.read({ deviceId, type: "TIMESERIES", key: DeviceCapabilities.outputKey(capabilities, at + 1) }),
    );
    return Math.max(...[last, ...heard].map((value) => value?.ts ?? 0)) + aMoment;
  };

  const askPlatform = async (): Promise<Answer> => {
    const capabilities =
      known ?? (await DeviceCapsStore.instance(services).load(deviceId)) ?? DeviceCapabilities.standard;
    // Now, for the day when the platform can't tell where the device is.
    if (mayControl) void lan.learn(deviceId, name);
    const ts = timeOfAnswer(capabilities);
    return { isLocal: false, capabilities, ts, positions: await readOutputs(client, deviceId, capabilities) };
  };

  const askLocally = async (): Promise<Answer | undefined> => {
    // Here every device counts from 0, so nothing is switched by these.
    const capabilities = known ?? lastAnswer()?.capabilities ?? DeviceCapabilities.standard;
    const ts = timeOfAnswer(capabilities);
    const positions = (await lan.state(deviceId))?.out.map(({ i, v }) => ({ channel: i + 1, on: v !== 0 }));
    return positions && { isLocal: true, capabilities, ts, positions };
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
    // No live reading tells what became of it.
    void answer.reload();
    if (!isDone) throw new Error("The device did not do it");
  };

  const send = async (output: Output, on: boolean) => {
    if (answer.data?.isLocal) return sendLocally(output, on);
    try {
      await switchOutput(client, output, on, 8000);
    } catch (error) {
      if (isFinal(error)) throw error;
      cloudStatus.reportFailure();
      const { method, params } = DeviceCapabilities.outputCall(output.capabilities, output.channel, on);
      if (!(await lan.mirror(deviceId, method, params, output.capabilities))) throw error;
      void answer.reload();
    }
  };

  return { answer, send };
};
