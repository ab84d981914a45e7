import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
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

export const cancelRun = (backend: KestrinBackend, automationId: string, runId: string) =>
  backend.post(path`/api/automations/${automationId}/runs/${runId}/cancel`, undefined, "free");
