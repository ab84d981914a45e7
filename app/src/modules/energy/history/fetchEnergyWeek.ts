import type { OrvantaClient } from "@kestrin/client";
import { serverNow } from "@/utils/serverTime";
import { rangeBounds } from "@/widgets/trends/buckets";
import type { Meter } from "../meters/Meter";
import { fetchMeters, renewMeters } from "../meters/MeterApi";
import { fetchHistory } from "./fetchHistory";

/**
 * @public The kWh of each of the last seven days, as on the energy page, and their meters. For a summary on other
 * pages: `known` meters aren't searched for again.
 */
export const fetchEnergyWeek = async (
  client: OrvantaClient,
  known?: readonly Meter[],
  signal?: AbortSignal,
) => {
  const meters = (known && (await renewMeters(client, known))) ?? (await fetchMeters(client)).meters;
  const { energy } = await fetchHistory(client, meters, rangeBounds("d7", serverNow()), signal);
  return { meters, energy };
};
