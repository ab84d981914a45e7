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

/** From the raw readings since local midnight. They are a megabyte by evening, so a worker decodes them. */
export const fetchOee = async (client: OrvantaClient, machine: Machine, signal: AbortSignal) => {
  const { deviceId, runKey, countKey, rejectKey } = machine;
  const to = Date.now();
  const from = dayOf(to);
  const reply = await client.get(path`/api/plugins/telemetry/DEVICE/${deviceId}/values/timeseries`, {
    query: {
      keys: [runKey, countKey, rejectKey].filter(Boolean).join(","),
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
  const day: Day = {
    machine,
    readings: await new Response(reply as ReadableStream | undefined).blob(),
    from,
    to,
  };
  return inTurn(() => {
    signal.throwIfAborted();
    return askWorker<Oee>(
      new Worker(new URL("./oeeWorker.ts", import.meta.url), { type: "module" }),
      day,
      signal,
    );
  });
};
