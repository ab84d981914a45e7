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

/** Since when a machine's controller has been silent: a signal that it sent before stands for nothing now. */
export const fetchSilentSince = async (client: OrvantaClient, { deviceId }: Machine) => {
  const keys = ["active", "lastActivityTime"];
  const said = await client.getAttributeService().getAttributeKvEntries(DeviceId(deviceId), keys);
  const valueOf = (key: string) => said.find((entry) => entry.key === key)?.value;
  const isSilent = read.onOff(valueOf("active")) === false;
  return (isSilent && read.time(read.numeric(valueOf("lastActivityTime")))) || null;
};

/** More workers would not end sooner, and their cards would all be drawn in one long frame. */
const inTurn = fewAtOnce(2);

/**
 * From the raw readings since local midnight, up to when its controller fell silent; null where that was before. They are
 * a megabyte by evening, so a worker decodes them.
 */
export const fetchOee = async (client: OrvantaClient, machine: Machine, signal: AbortSignal) => {
  const { deviceId, runKey, countKey, rejectKey } = machine;
  const now = serverNow();
  const [from, to] = [dayOf(now), (await fetchSilentSince(client, machine)) ?? now];
  if (to <= from) return null;
  const wanted = { from, to, limit: 50_000, orderBy: "DESC", useStrictDataTypes: true } as const;
  const replies: Blob[] = [];
  // Key by key: the engine takes in a reply in one go, and the page stands still meanwhile.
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
