import { attributeKey, EntityData, type OrvantaClient } from "@kestrin/client";
import * as read from "@/utils/read";
import { fetchDevicesEverywhere } from "@/utils/services/brand/fetchDevicesEverywhere";
import { everyRow, queryOf } from "@/utils/services/brand/lookUps";
import { fetchAttribute } from "@/utils/services/device/fetchAttribute";
import { cfgInt, cfgOn, cfgStr } from "../frame/values";
import type { Neighbour } from "../neighbours/FindButton";

export interface Linkable extends Neighbour {
  readonly ip: string;
  readonly port: number;
  readonly token: string;
}

export const usualPort = 80;
const pairingKey = "ks_pair";
const atOnce = 8;

/** From a device's pairing attribute. Undefined for one that isn't ready to be linked. */
const readLinkable = (name: string, attribute: unknown): Linkable | undefined => {
  const pairing = read.object(read.json(attribute));
  const ip = cfgStr(pairing["ip"]);
  const host = cfgStr(pairing["host"]);
  const token = cfgStr(pairing["token"]);
  if (!ip || !token || !cfgOn(pairing["enabled"])) return undefined;
  const where = host ? `${host}.local · ${ip}` : ip;
  return { name, where, ip, token, port: cfgInt(pairing["port"], usualPort) };
};

/** By device, for all that the platform lists: to ask thousands one by one would take minutes. */
const fetchPairings = async (client: OrvantaClient) => {
  const query = { ...queryOf("DEVICE", ["name"], 1000), latestValues: [attributeKey(pairingKey)] };
  const rows = await everyRow(client, query);
  return new Map(rows.map((row) => [row.entityId.id, EntityData.attribute(row, pairingKey)]));
};

/** The user's other devices that say how they are reached. One that can't be asked is left out. */
export async function findLinkable(
  services: Parameters<typeof fetchDevicesEverywhere>[0],
  controllerId: string,
  signal?: AbortSignal,
): Promise<Linkable[]> {
  const { client } = services;
  const [devices, pairings] = await Promise.all([
    fetchDevicesEverywhere(services, { pageSize: 200 }),
    fetchPairings(client).catch(() => new Map<string, string | undefined>()),
  ]);
  const pairingOf = async (id: string) =>
    pairings.has(id) ? pairings.get(id) : fetchAttribute(client, id, pairingKey);
  const others = devices.filter(({ id }) => id !== controllerId);
  const answers: PromiseSettledResult<Linkable | undefined>[] = [];
  for (let at = 0; at < others.length; at += atOnce) {
    signal?.throwIfAborted();
    const asked = others
      .slice(at, at + atOnce)
      .map(async ({ id, name }) => readLinkable(name, await pairingOf(id)));
    answers.push(...(await Promise.allSettled(asked)));
  }
  const found = answers.flatMap((answer) => (answer.status === "fulfilled" && answer.value) || []);
  const failure = answers.find((answer) => answer.status === "rejected");
  // Only if all could be asked is it certain that none is ready.
  if (found.length === 0 && failure) throw failure.reason;
  return found;
}
