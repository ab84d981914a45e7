import * as read from "@/utils/read";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { fetchAttribute } from "@/utils/services/device/fetchAttribute";
import { cfgInt, cfgOn, cfgStr } from "../frame/values";
import type { Neighbour } from "../neighbours/FindButton";

export interface Linkable extends Neighbour {
  readonly ip: string;
  readonly port: number;
  readonly token: string;
}

export const usualPort = 80;
const atOnce = 8;

/** From a device's attribute `ks_pair`. Undefined for one that isn't ready to be linked. */
const readLinkable = (name: string, attribute: unknown): Linkable | undefined => {
  const pairing = read.object(read.json(attribute));
  const ip = cfgStr(pairing["ip"]);
  const host = cfgStr(pairing["host"]);
  const token = cfgStr(pairing["token"]);
  if (!ip || !token || !cfgOn(pairing["enabled"])) return undefined;
  const where = host ? `${host}.local · ${ip}` : ip;
  return { name, where, ip, token, port: cfgInt(pairing["port"], usualPort) };
};

/** The user's other devices that say how they are reached. One that can't be asked is left out. */
export async function findLinkable(
  services: Parameters<typeof fetchDevicesEverywhere>[0],
  controllerId: string,
  signal?: AbortSignal,
): Promise<Linkable[]> {
  const devices = await fetchDevicesEverywhere(services, { pageSize: 200 });
  const others = devices.filter(({ id }) => id !== controllerId);
  const answers: PromiseSettledResult<Linkable | undefined>[] = [];
  for (let at = 0; at < others.length; at += atOnce) {
    signal?.throwIfAborted();
    const asked = others
      .slice(at, at + atOnce)
      .map(async ({ id, name }) => readLinkable(name, await fetchAttribute(services.client, id, "ks_pair")));
    answers.push(...(await Promise.allSettled(asked)));
  }
  const found = answers.flatMap((answer) => (answer.status === "fulfilled" && answer.value) || []);
  const failure = answers.find((answer) => answer.status === "rejected");
  // That none is ready can only be said when all were asked.
  if (found.length === 0 && failure) throw failure.reason;
  return found;
}
