import type { OrvantaClient } from "@kestrin/client";
import { askWorker } from "@/utils/askWorker";
import { dayOf } from "@/utils/days";
import { fewAtOnce } from "@/utils/fewAtOnce";
import { path, quietly } from "@/utils/requests";
import { userSetting } from "@/utils/services/account/userSetting";
import { readMachines, type Machine } from "./Machine";
import type { Oee } from "./oee";
import type { Day } from "./oeeWorker";

export const productionKey = ["production"] as const;

export const fetchMachines = userSetting("kestrinProductionMachines", readMachines).read;

/** More workers would not end sooner, and their cards would all be drawn in one long frame. */
const inTurn = fewAtOnce(2);

const fetchReadings = async (
  client: OrvantaClient,
  deviceId: string,
  key: string,
  from: number,
  to: number,
) => {
  const reply = await client.get(path`/api/plugins/telemetry/DEVICE/${deviceId}/values/timeseries`, {
    query: {
      keys: key,
      interval: "0",
      agg: "NONE",
      limit: "50000",
      orderBy: "DESC",
      useStrictDataTypes: "true",
      startTs: String(from),
      endTs: String(to),
    },
    config: quietly,
    asStream: true,
  });
  return new Response(reply as ReadableStream | undefined).blob();
};

/** From the raw readings since local midnight. They are a megabyte by evening, so a worker decodes them. */
export const fetchOee = async (client: OrvantaClient, machine: Machine, signal: AbortSignal) => {
  const { deviceId, runKey, countKey, rejectKey } = machine;
  const to = Date.now();
  const from = dayOf(to);
  const replies: Blob[] = [];
  // Key by key: the engine takes in a reply in one go, and the page stands still meanwhile.
  for (const key of new Set([runKey, countKey, rejectKey ?? runKey])) {
    signal.throwIfAborted();
    replies.push(await fetchReadings(client, deviceId, key, from, to));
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
