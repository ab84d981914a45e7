import { timeout, type RpcRequest } from "@kestrin/client";
import { showSnack } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { callDevice, isFinal, type DeviceCall } from "@/utils/services/device/callDevice";
import { isExpected } from "@/utils/services/device/Commands";
import type { Thing } from "@/utils/services/device/thing";
import { turnsOff, type LanCommand } from "./lan/lanCommands";
import type { LanControlService } from "./lan/LanControlService";

type Needs = Pick<Services, "client" | "cloudStatus" | "commands"> &
  Parameters<typeof LanControlService.instance>[0];

/** @public */
export interface DeviceCommand {
  /** Undefined while nobody knows how the device counts: on a guess, its next output would be switched. */
  readonly call: Pick<RpcRequest, "method" | "params" | "timeout"> | undefined;
  readonly refusedBy?: DeviceCall["refusedBy"];
  /** The same in the device's own network, where that has a form for it. */
  readonly local?: LanCommand | undefined;
}

/** Whose people know that commands go by the local network. They hear it once, until the platform has answered again. */
const informed = new WeakSet<Services["cloudStatus"]>();

/** For so many milliseconds an "off" waits for the first road, before it takes the second one as well. */
const patience = 1000;

/**
 * @public The road of a command to a device: the platform, and where that can't bring it, the local network. Nobody
 * waits for a platform that is known to be away. A no is final, and what isn't wished any more goes no second way: it
 * would start again what has been stopped. Gives what the platform has brought back.
 */
export const commandDevice = async (
  services: Needs,
  to: Thing,
  { call, refusedBy = "usual", local }: DeviceCommand,
  isWished = () => true,
): Promise<unknown> => {
  const { client, cloudStatus, commands } = services;
  const [deviceId = ""] = to.split(" ");
  /** Once the platform has answered, nobody needs the local network, which may be that of another place. */
  const answered = new AbortController();
  const byPlatform = async () => {
    const reply = await callDevice(client, deviceId, { timeout: 5000, ...call!, refusedBy, free: true });
    informed.delete(cloudStatus);
    answered.abort();
    return reply;
  };
  const locally = async () => {
    if (!local) throw timeout();
    const { LanControlService } = await import("./lan/LanControlService");
    await LanControlService.instance(services).control(deviceId, local, answered.signal);
    if (!informed.has(cloudStatus)) showSnack(S.ctLanFallback);
    informed.add(cloudStatus);
  };
  if (!call) return locally();

  const begunAt = Date.now();
  const isAway = !cloudStatus.isPlatformThere;
  const first = isAway ? locally() : byPlatform();
  const hasFailed = first.then(
    () => false,
    (error: unknown) => isAway || !isFinal(error),
  );
  const isLate = new Promise<true>((late) => local && turnsOff(local) && setTimeout(late, patience, true));
  if (!(await Promise.race([hasFailed, isLate])) || !isWished() || !isExpected(begunAt)) return first;
  cloudStatus.reportFailure();
  const second = isAway ? byPlatform() : locally();
  // What is left behind on one road may arrive yet. Whatever starts it again then comes later still.
  const both = Promise.allSettled([first, second]).then(() => Promise.all([first, second]));
  commands.follow(to, both).catch(() => undefined);
  const platform = isAway ? second : first;
  const outcome = platform.catch((error) => (isFinal(error) ? platform : new Promise(() => undefined)));
  return Promise.race([outcome, Promise.any([first, second]).catch(() => platform)]);
};
