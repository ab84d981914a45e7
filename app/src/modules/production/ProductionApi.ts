import { DeviceId, type OrvantaClient } from "@kestrin/client";
import { askWorker } from "@/utils/askWorker";
import { dayOf } from "@/utils/days";
import { fewAtOnce } from "@/utils/fewAtOnce";
import * as read from "@/utils/read";
import { userSetting } from "@/utils/services/account/userSetting";
import { fetchRawReadings } from "@/utils/services/device/fetchRawReadings";
import { serverNow } from "@/utils/serverTime";
import { readMachines, type Machine } from "./Machine";
import type { Oee } from "./oee";
import type { Day } from "./oeeWorker";

export const productionKey = ["production"] as const;

export const fetchMachines = userSetting("kestrinProductionMachines", readMachines).read;

/** Since when a machine's controller has been offline, or null. Its last signal says nothing about the present. */
export const fetchSilentSince = async (client: OrvantaClient, { deviceId }: Machine) => {
  const keys = ["active", "lastActivityTime"];
  const said = await client.getAttributeService().getAttributeKvEntries(DeviceId(deviceId), keys);
  const valueOf = (key: string) => said.find((entry) => entry.key === key)?.value;
  const isSilent = read.onOff(valueOf("active")) === false;
  return (isSilent && read.time(read.numeric(valueOf("lastActivityTime")))) || null;
};

/** More workers would not finish sooner, and rendering all their cards at once would block the page for a moment. */
const inTurn = fewAtOnce(2);

/**
 * Calculated from the raw readings since local midnight, up to when the controller went offline; null if that was
 * earlier. They reach a megabyte by evening, so a worker decodes them.
 */
export const fetchOee = async (client: OrvantaClient, machine: Machine, signal: AbortSignal) => {
  const { deviceId, runKey, countKey, rejectKey } = machine;
  const now = serverNow();
  const [from, to] = [dayOf(now), (await fetchSilentSince(client, machine)) ?? now];
  if (to <= from) return null;
  const wanted = { from, to, limit: 50_000, orderBy: "DESC", useStrictDataTypes: true } as const;
  const replies: Blob[] = [];
  // One key at a time, because the page freezes while the engine takes in a reply.
  for (const key of new Set([runKey, countKey, rejectKey ?? runKey])) {
    signal.throwIfAborted();
    replies.push(await fetchRawReadings(client, deviceId, { ...wanted, keys: [key] }));
  }
  const day: Day = { machine, replies, from, to };
  return inTurn(() => {
    signal.throwIfAborted();
    return askWorker<Oee>(
      new Worker(new URL("./oeeWorker.ts", import.meta.url), { type: "module" }),
      day,
      signal,
    );
  });
};
