import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { readQuota, type Quota } from "@/utils/services/brand/quota";
import { whyNotDone, type Words } from "@/utils/services/failure/whyNotDone";
import { Automation } from "./Automation";

export interface AutomationList extends Quota {
  readonly automations: readonly Automation[];
}

const refusals: Words = {
  quota_exceeded: ({ details }) => S.auPlanLimit(read.asText(read.object(details)["limit"]) ?? ""),
};

/** Why the backend didn't take an automation. A full plan is no reason to try again. */
export const whyNotSaved = (error: unknown, fallback: string, words?: { gone?: string }) =>
  whyNotDone(error, fallback, { ...refusals, ...words });

/** @public */
export const AutomationApi = {
  /** Invalidate this after every change of an automation. */
  key: ["automations"] as const,

  async list(backend: Pick<KestrinBackend, "get">): Promise<AutomationList> {
    const reply = await backend.get("/api/automations");
    const automations = read.records(read.objectsIn(reply, "automations"), Automation.fromJson);
    return { automations, ...readQuota(read.memberIn(reply, "quota"), automations.length) };
  },

  create: (backend: KestrinBackend, document: object) => backend.post("/api/automations", document),

  /** Replaces the whole document; only the switch stays as it is. */
  update: (backend: KestrinBackend, id: string, document: object) =>
    backend.put(path`/api/automations/${id}`, document),

  setEnabled: (backend: KestrinBackend, id: string, enabled: boolean) =>
    backend.post(path`/api/automations/${id}/enabled`, { enabled }),

  /** Returns the status of the run, if the reply has one. */
  async run(backend: KestrinBackend, id: string) {
    const reply = await backend.post(path`/api/automations/${id}/run`, undefined, "free");
    return read.text(read.object(reply)["status"]);
  },

  remove: (backend: KestrinBackend, id: string) => backend.delete(path`/api/automations/${id}`),
};
