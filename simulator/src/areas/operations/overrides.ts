/*
 * Sends a command to a device for a limited time and, at the end, a second one that reverts it. A
 * request commands the device first, and only an override that was obeyed is kept, together with a
 * timer for its expiry. Expiry, release and cancelling pass through one function that acts only on
 * an active override, so whichever comes first decides. Ended overrides stay in the map and in the
 * list.
 */
import type { Context } from "hono";
import { type Account, badRequest, bodyOf, BrandRefusal } from "../../area";
import { type Owned, reach, sees } from "../../entities";
import type { Ground } from "../../ground";
import { isRecord, type JsonRecord, toText } from "../../json";
import type { Device } from "../device/device";
import { DAY, MINUTE } from "../device/signals";
import { type Call, obeys } from "./obeys";

/**
 * For each way of ending, the action and the summary that go into the change log.
 */
const ENDINGS = {
  expired: ["release", "Auto-reverted on expiry"],
  released: ["release", "Released manually"],
  cancelled: ["cancel", "Cancelled (no revert)"],
} as const;

export interface Override extends Owned {
  readonly id: string;
  readonly name: string;
  readonly sent: JsonRecord;
  readonly device: Device;
  readonly revert: Call | undefined;
  readonly appliedAt: number;
  readonly expiresAt: number;
  status: "active" | keyof typeof ENDINGS;
}

/**
 * Without a method there is no call, which for a revert means that nothing is sent at the end.
 * Params that are not a record become an empty one.
 */
const callOf = (method: unknown, params: unknown): Call | undefined =>
  typeof method === "string" ? { method, params: isRecord(params) ? params : {} } : undefined;

/**
 * The request's body is spread first, so an id or status in it cannot replace the real one.
 */
const json = ({ id, sent, status, expiresAt }: Override) => ({
  ...sent,
  id,
  status,
  expiresAt: new Date(expiresAt).toISOString(),
});

export type Overrides = ReturnType<typeof createOverrides>;

/** Outputs that people override for a while. */
export function createOverrides(world: Ground) {
  const { brand, caller, clock, random, devices, entitlements, changeLog, plan } = world;
  const all = new Map<string, Override>();
  // Only active overrides take up room, so ending one frees a place.
  const quota = plan.quota(
    "overrides",
    10,
    (isOwn) => [...all.values()].filter((one) => one.status === "active" && isOwn(one)).length,
  );
  const of = (account: Account) => [...all.values()].filter((override) => sees(account, override));
  const controller = (request: Context) => entitlements.demand(caller(request), "device.control");

  const note = (override: Override, action: string, summary: string, by?: Account) =>
    changeLog.record({
      entity: "override",
      entityId: override.id,
      entityName: override.name,
      owner: override,
      action,
      summary,
      by,
    });

  const end = (override: Override, status: keyof typeof ENDINGS, by?: Account) => {
    // The timer set in keep is not cancelled and also fires for overrides ended by hand. Without
    // this line, a release would be followed by a second revert and a second log entry.
    if (override.status !== "active") return;
    override.status = status;
    const { device, revert } = override;
    // An offline device is switched back when it returns.
    if (revert && status !== "cancelled")
      device.callWhenConnected(revert.method, revert.params, clock.now() + DAY, by ?? "Manual override");
    const [action, summary] = ENDINGS[status];
    note(override, action, summary, by);
  };

  const keep = (override: Override) => {
    all.set(override.id, override);
    // Counted from now and not from the start, so that an override entered late still ends on
    // time: the demo one has 480 - 25 = 455 minutes left.
    clock.after(override.expiresAt - clock.now(), () => end(override, "expired"));
  };

  brand.get("/api/overrides", (request) =>
    request.json({ overrides: of(caller(request)).toReversed().map(json) }),
  );

  brand.post("/api/overrides", async (request) => {
    const by = controller(request);
    const sent = await bodyOf(request);
    const device = devices.get(by, toText(sent.deviceId));
    const call = callOf(sent.method, sent.params);
    const minutes = Number(sent.durationMin);
    // The range is negated as a whole so that NaN, from a missing or non-numeric duration, is
    // refused too. The longest duration is 1440 minutes, one day.
    if (!call || !(minutes > 0 && minutes <= 1440)) throw badRequest("A method and a duration are needed");
    // This comes before the command, so that a full quota leaves the device as it is.
    quota.demandRoom(by);
    // The answer is known at once, so a command that failed leaves neither an override nor a log
    // entry.
    if (!obeys(world, device, call, by)) throw new BrandRefusal(409, "device_did_not_obey");

    const { tenantId, customerId, label, name } = device.record;
    const override: Override = {
      id: random.uuid(),
      name: label || name,
      tenantId,
      customerId,
      sent,
      device,
      revert: callOf(sent.revertMethod, sent.revertParams),
      appliedAt: clock.now(),
      expiresAt: clock.now() + minutes * MINUTE,
      status: "active",
    };
    keep(override);
    note(override, "override", `Manual override (${override.name}) for ${minutes} min`, by);
    return request.json(json(override), 201);
  });

  for (const [action, status] of [
    ["release", "released"],
    ["cancel", "cancelled"],
  ] as const)
    brand.post(`/api/overrides/:id/${action}`, (request) => {
      const by = controller(request);
      const override = reach(by, all.get(request.req.param("id")));
      // If the override has already ended, this changes nothing and the answer shows how it ended.
      end(override, status, by);
      return request.json(json(override));
    });

  // The demo company has one running.
  const light = devices.named("KC8-1001");
  // This goes straight to keep, so no command is sent and its start is not logged. As it has no
  // revert, its end changes only the status and the log.
  if (light) {
    const { id: deviceId, tenantId, customerId, label: name } = light.record;
    const dimmed = { method: "setDac", params: { index: 1, value: 60 } };
    const minutes = 8 * 60;
    keep({
      id: "override-inspection",
      name,
      tenantId,
      customerId,
      sent: {
        deviceId,
        deviceName: name,
        label: "Light for the inspection",
        durationMin: minutes,
        ...dimmed,
      },
      device: light,
      revert: undefined,
      appliedAt: clock.now() - 25 * MINUTE,
      expiresAt: clock.now() + (minutes - 25) * MINUTE,
      status: "active",
    });
  }

  return { of };
}
