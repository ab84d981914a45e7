import { timeout, type RpcRequest } from "@kestrin/client";
import { showSnack } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { callDevice, isFinal, type DeviceCall } from "@/utils/services/device/callDevice";
import { TakenBack } from "@/utils/services/device/Commands";
import type { LanCommand } from "./lan/lanCommands";

/** @public */
export interface DeviceCommand {
  /** Undefined while nobody knows how the device counts: on a guess, its next output would be switched. */
  readonly call: Pick<RpcRequest, "method" | "params"> | undefined;
  readonly refusedBy?: DeviceCall["refusedBy"];
  /** The same in the device's own network, where that has a form for it. */
  readonly local?: LanCommand;
}

/** Whose people know that commands go by the local network. They hear it once, until the platform has answered again. */
const informed = new WeakSet<Services["cloudStatus"]>();

/**
 * @public The road of a command to a device: the platform, and where that can't bring it, the local network. Nobody
 * waits for a platform that is known to be away. A no is final, and what isn't wished any more goes no second way: it
 * would start again what has been stopped.
 */
export const commandDevice = async (
  services: Services,
  deviceId: string,
  { call, refusedBy = "usual", local }: DeviceCommand,
  isWished = () => true,
): Promise<void> => {
  const { client, cloudStatus } = services;
  const goLocally = async () => {
    if (!local) throw timeout();
    const { LanControlService } = await import("./lan/LanControlService");
    await LanControlService.instance(services).control(deviceId, local);
    if (!informed.has(cloudStatus)) showSnack(S.ctLanFallback);
    informed.add(cloudStatus);
  };
  if (!call) return goLocally();
  const isAway = !cloudStatus.isPlatformThere;
  const isDone =
    isAway &&
    (await goLocally().then(
      () => true,
      () => false,
    ));
  if (isDone) return;
  if (!isWished()) throw new TakenBack();
  try {
    await callDevice(client, deviceId, { ...call, timeout: 5000, refusedBy, free: true });
    informed.delete(cloudStatus);
  } catch (error) {
    if (isAway || isFinal(error) || !isWished()) throw error;
    cloudStatus.reportFailure();
    await goLocally().catch(() => {
      throw error;
    });
  }
};
