import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { isRefused } from "@/utils/services/failure/failureOf";
import { AutomationRun } from "./AutomationRun";

/** Each run's own key is below that of the list. */
export const runsKey = (automationId: string) => ["automationRuns", automationId] as const;

export const fetchRuns = async (backend: KestrinBackend, automationId: string) => {
  const reply = await backend.get(path`/api/automations/${automationId}/runs`);
  return read.records(read.objectsIn(read.json(reply), "runs"), AutomationRun.fromJson);
};

export const fetchRun = async (backend: KestrinBackend, automationId: string, runId: string) => {
  const reply = await backend.get(path`/api/automations/${automationId}/runs/${runId}`);
  return AutomationRun.fromJson(read.object(read.objectOrFail(read.json(reply))["run"]));
};

/** Tells whether it was stopped, rather than over by itself. */
export const cancelRun = async (backend: KestrinBackend, automationId: string, runId: string) => {
  try {
    await backend.post(path`/api/automations/${automationId}/runs/${runId}/cancel`);
    return true;
  } catch (error) {
    // A run that has ended refuses to be stopped. An earlier attempt whose answer was lost may have stopped it.
    const run = isRefused(error) ? await fetchRun(backend, automationId, runId) : undefined;
    if (!run || AutomationRun.live(run)) throw error;
    return run.status === "cancelled";
  }
};
