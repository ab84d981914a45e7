import { timeout, type RpcRequest } from "@kestrin/client";
import { showSnack } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { S } from "@/generated/S";
import { callDevice, isFinal, type DeviceCall } from "@/utils/services/device/callDevice";
import { isExpected } from "@/utils/services/device/Commands";
import type { Thing } from "@/utils/services/device/thing";
import { turnsOff, type LanCommand } from "./lan/lanCommands";
import { LanControlService } from "./lan/LanControlService";

type Needs = Pick<Services, "client" | "cloudStatus" | "commands"> &
  Parameters<typeof LanControlService.instance>[0];

/** @public */
export interface DeviceCommand {
  /** Undefined while the numbering of the device's outputs is unknown: a guess could switch the next output. */
  readonly call: Pick<RpcRequest, "method" | "params" | "timeout"> | undefined;
  readonly refusedBy?: DeviceCall["refusedBy"];
  /** The same command for the local network, if there is one. */
  readonly local?: LanCommand | undefined;
}

/** Remembers that people were told that commands use the local network, until the platform answers again. */
const informed = new WeakSet<Services["cloudStatus"]>();

/** How many milliseconds an "off" waits for the first connection before it uses the second one as well. */
const patience = 1000;

/**
 * @public Sends a command through the platform, or through the local network if the platform can't deliver it;
 * locally first while the platform is known to be unreachable. A refusal is final. A command that was taken back
 * isn't sent over the second connection: it would start again what people have stopped. Returns the platform's reply.
 */
export const commandDevice = async (
  services: Needs,
  to: Thing,
  { call, refusedBy = "usual", local }: DeviceCommand,
  isWished = () => true,
): Promise<unknown> => {
  const { client, cloudStatus, commands } = services;
  const [deviceId = ""] = to.split(" ");
  /** Cancels the local command once the platform has answered: the local network may be that of another place. */
  const answered = new AbortController();
  const isAway = !cloudStatus.isPlatformThere;
  /** A platform that only takes its time isn't told as out of reach. */
  let isMissed = isAway;
  const byPlatform = async () => {
    const reply = await callDevice(client, deviceId, { timeout: 5000, ...call!, refusedBy, free: true });
    informed.delete(cloudStatus);
    answered.abort();
    return reply;
  };
  const locally = async () => {
    if (!local) throw timeout();
    await LanControlService.instance(services).control(deviceId, local, answered.signal);
    if (!isMissed || informed.has(cloudStatus)) return;
    showSnack(S.ctLanFallback);
    informed.add(cloudStatus);
  };
  if (!call) return locally();

  const begunAt = Date.now();
  const first = isAway ? locally() : byPlatform();
  const hasFailed = first.then(
    () => false,
    (error: unknown) => (isMissed = isAway || !isFinal(error)),
  );
  const isLate = new Promise<true>((late) => local && turnsOff(local) && setTimeout(late, patience, true));
  if (!(await Promise.race([hasFailed, isLate])) || !isWished() || !isExpected(begunAt)) return first;
  cloudStatus.reportFailure();
  const second = isAway ? byPlatform() : locally();
  // The slower one may still arrive, unless it was called off. Until then, a later command that starts something waits, so
  // that it arrives last.
  const both = Promise.allSettled([first, second]).then(
    (): unknown => answered.signal.aborted || Promise.all([first, second]),
  );
  commands.follow(to, both).catch(() => undefined);
  // Whichever road brings it first. A no from the platform ends it at once, any other failure waits for the other road.
  const platform = isAway ? second : first;
  const outcome = platform.catch((error) => (isFinal(error) ? platform : new Promise(() => undefined)));
  return Promise.race([outcome, Promise.any([first, second]).catch(() => platform)]);
};
