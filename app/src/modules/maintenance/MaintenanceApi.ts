/*
 * Reads service plans and work orders from loose JSON into typed objects, and sends changes to
 * them back. `load` gets both lists and the quota with one request, which is why a single
 * `maintenanceKey` serves them all. A `PlanDraft` goes the other way: `createPlan` trims its texts
 * and `cadenceOf` picks the fields of its kind. The writes don't touch what was loaded, so callers
 * have to reload by the key.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { path } from "@/utils/requests";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { readQuota } from "@/utils/services/brand/quota";

/**
 * The type, the check in `readPlan` and the chips of the plan sheet all follow from this list.
 */
export const planKinds = ["time", "meter", "predictive"] as const;
export type PlanKind = (typeof planKinds)[number];

export type Plan = Readonly<ReturnType<typeof readPlan>>;

export type WorkOrder = Readonly<ReturnType<typeof readOrder>>;

/** Holds the values of all three kinds, so that switching between the kinds loses none. */
export interface PlanDraft {
  readonly name: string;
  readonly kind: PlanKind;
  /**
   * Sent for every kind, unlike the intervals and limits below.
   */
  readonly leadDays: number;
  readonly intervalDays: number;
  readonly meterKey: string;
  readonly intervalMeter: number;
  readonly predictKey: string;
  readonly predictLimit: number;
  readonly predictDir: "rising" | "falling";
  readonly device?: DeviceLite | undefined;
}

/**
 * Each kind has usable values from the start: one that is switched to "meter" begins with
 * run_hours and 500.
 */
export const newPlan: PlanDraft = {
  name: "",
  kind: "time",
  leadDays: 7,
  intervalDays: 90,
  meterKey: "run_hours",
  intervalMeter: 500,
  predictKey: "temperature",
  predictLimit: 80,
  predictDir: "rising",
};

/**
 * Fields of the wrong type don't fail the load. A kind such as "lunar" is read as "time", a
 * missing `enabled` counts as on, and the other fields may be undefined, as a plan need not have
 * those of another kind.
 */
const readPlan = (json: JsonObject, id: string) => ({
  id,
  name: read.text(json["name"]),
  kind: read.oneOf(json["kind"], planKinds) ?? "time",
  enabled: read.flag(json["enabled"]) ?? true,
  deviceName: read.text(json["deviceName"]),
  intervalDays: read.whole(json["intervalDays"]),
  meterKey: read.text(json["meterKey"]),
  intervalMeter: read.decimal(json["intervalMeter"]),
  predictKey: read.text(json["predictKey"]),
  predictLimit: read.decimal(json["predictLimit"]),
});

const readOrder = (json: JsonObject, id: string) => ({
  id,
  title: read.text(json["title"]),
  /** "open", "in_progress" or "done"; orders of any other status are not listed. */
  status: read.text(json["status"]) ?? "open",
  priority: read.text(json["priority"]) ?? "normal",
  deviceName: read.text(json["deviceName"]),
  assignedTo: read.text(json["assignedTo"]),
});

/**
 * All three are built before `kind` picks one, so both keys must be text whatever the kind. For
 * "meter" the result is { meterKey: "run_hours", intervalMeter: 500 }, without a trace of the
 * other two.
 */
const cadenceOf = ({ kind, intervalDays, intervalMeter, predictLimit, predictDir, ...keys }: PlanDraft) =>
  ({
    time: { intervalDays },
    meter: { meterKey: keys.meterKey.trim(), intervalMeter },
    predictive: { predictKey: keys.predictKey.trim(), predictLimit, predictDir },
  })[kind];

export const maintenanceKey = ["maintenance"] as const;

export const MaintenanceApi = {
  async load(backend: KestrinBackend) {
    const reply = await backend.get("/api/maintenance");
    const plans = read.identifiedIn(reply, "plans", readPlan);
    // The number of plans stands in when the quota doesn't say how many are used: three plans and
    // { limit: 3 } give `used` 3.
    return {
      plans,
      orders: read.identifiedIn(reply, "orders", readOrder),
      ...readQuota(read.memberIn(reply, "quota"), plans.length),
    };
  },

  async createPlan(backend: KestrinBackend, draft: PlanDraft) {
    // Without a device the spread adds nothing, so neither `deviceId` nor `deviceName` is sent.
    const { device } = draft;
    await backend.post("/api/maintenance/plans", {
      name: draft.name.trim(),
      kind: draft.kind,
      leadDays: draft.leadDays,
      ...(device && { deviceId: device.id, deviceName: device.name }),
      ...cadenceOf(draft),
    });
  },
  // `path` encodes the id, so "a/b" stays one segment, as "a%2Fb".
  setEnabled: (backend: KestrinBackend, id: string, enabled: boolean) =>
    backend.put(path`/api/maintenance/plans/${id}`, { enabled }),
  service: (backend: KestrinBackend, id: string) => backend.post(path`/api/maintenance/plans/${id}/service`),
  deletePlan: (backend: KestrinBackend, id: string) => backend.delete(path`/api/maintenance/plans/${id}`),

  // A description of blanks only is left out of the request.
  async createOrder(backend: KestrinBackend, order: Record<"title" | "priority" | "description", string>) {
    await backend.post("/api/maintenance/orders", {
      title: order.title.trim(),
      priority: order.priority,
      description: read.trimmed(order.description),
    });
  },
  setStatus: (backend: KestrinBackend, id: string, status: string) =>
    backend.post(path`/api/maintenance/orders/${id}/status`, { status }),
};
