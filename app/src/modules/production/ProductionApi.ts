import { DeviceId, type OrvantaClient } from "@kestrin/client";
import { dayOf } from "@/utils/days";
import { quietly } from "@/utils/requests";
import { userSetting } from "@/utils/services/account/userSetting";
import { readMachines, type Machine } from "./Machine";
import { computeOee } from "./oee";

export const productionKey = ["production"] as const;

export const fetchMachines = userSetting("kestrinProductionMachines", readMachines).read;

/** From the raw readings since local midnight. */
export const fetchOee = async (client: OrvantaClient, machine: Machine) => {
  const { deviceId, runKey, countKey, rejectKey } = machine;
  const endTs = Date.now();
  const startTs = dayOf(endTs);
  const entries = await client
    .getAttributeService()
    .getTimeseries(
      DeviceId(deviceId),
      rejectKey ? [runKey, countKey, rejectKey] : [runKey, countKey],
      { startTs, endTs, limit: 50_000 },
      quietly,
    );
  // Decoding a day's readings is work enough for one task.
  await new Promise((next) => setTimeout(next));
  return computeOee(machine, entries, startTs, endTs);
};
