/*
 * Reads and writes escalation policies, and reads the escalations at work on alarms. Replies pass
 * through the read helpers, which turn loose JSON into typed objects for the screens, and a draft
 * goes back out through policyBody. The writing calls return nothing, so whoever uses them has to
 * load again to see the result.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { isFull, readQuota } from "@/utils/services/brand/quota";
import { readPolicy, type PolicyDraft } from "./Policy";
import { policyBody } from "./policyDraft";

/** A policy at work on an alarm. */
export type Escalation = Readonly<ReturnType<typeof readEscalation>>;

/**
 * An alarm 7 under the policies Night and Day gives the ids "7 Night" and "7 Day". Acknowledging
 * needs alarmId instead, as the joined id names no alarm.
 */
const readEscalation = (json: JsonObject) => ({
  /** Several policies may work on one alarm. */
  id: `${read.asText(json["alarmId"])} ${read.text(json["policyName"])}`,
  alarmId: read.asText(json["alarmId"]) ?? "",
  type: read.text(json["type"]),
  severity: read.text(json["severity"]),
  device: read.text(json["device"]),
  /** The step reached; 0 before the first. */
  tier: read.whole(json["tier"]) ?? 0,
  acked: json["acked"] === true,
  firstSeenAt: read.time(json["firstSeenAt"]),
  policyName: read.text(json["policyName"]),
  /** It waits during a quiet period. */
  paused: json["paused"] === true,
});

export const EscalationApi = {
  async policies(backend: KestrinBackend) {
    const reply = await backend.get("/api/alarms/policies");
    // The quota arrives in the same reply as the policies. While it isn't full, fullAt is
    // undefined, which the page takes as leave to add another policy.
    const quota = readQuota(read.memberIn(reply, "quota"));
    return {
      policies: read.objectsIn(reply, "policies").map(readPolicy),
      /** The plan's limit, once it is used up. */
      fullAt: isFull(quota) ? quota.limit : undefined,
    };
  },

  async escalations(backend: KestrinBackend) {
    return read.objectsIn(await backend.get("/api/alarms/escalations"), "escalations").map(readEscalation);
  },

  /** Without an id, a new one. */
  async save(backend: KestrinBackend, id: string | undefined, draft: PolicyDraft) {
    // The body is built the same way in both cases; only the id decides between creating and
    // updating.
    if (id === undefined) await backend.post("/api/alarms/policies", policyBody(draft));
    else await backend.put(path`/api/alarms/policies/${id}`, policyBody(draft));
  },

  async setEnabled(backend: KestrinBackend, id: string, enabled: boolean) {
    // Sends enabled alone, so a policy can be switched without sending its tiers, even when those
    // couldn't be read.
    await backend.put(path`/api/alarms/policies/${id}`, { enabled });
  },

  async delete(backend: KestrinBackend, id: string) {
    await backend.delete(path`/api/alarms/policies/${id}`);
  },
};
