import type { Context } from "hono";
import { type Account, badRequest, bodyOf, notFound } from "../../../area";
import type { Ground } from "../../../ground";
import type { Device } from "../device";

interface Change {
  readonly id: string;
  readonly section: string;
  readonly data: unknown;
  readonly by: Account;
  readonly at: number;
}

const ANSWER_WITHIN = 10_000;

/** Settings for an offline device. They are sent when it is back, in the order in which they were made. */
export function keptChanges({ brand, caller, clock, random, devices, entitlements }: Ground) {
  const waiting = new Map<Device, readonly Change[]>();
  const waitingFor = (device: Device) => waiting.get(device) ?? [];
  const asked = (request: Context) => devices.get(caller(request), request.req.param("id") ?? "");

  // The data isn't sent to clients, because it may contain passwords.
  const json = ({ id, section, at }: Change) => ({
    id,
    section,
    status: "pending",
    createdAt: new Date(at).toISOString(),
    error: null,
  });

  devices.onConnection(({ device, online }) => {
    if (!online) return;
    const changes = waitingFor(device);
    waiting.delete(device);
    // One that fails shows in the device's history.
    for (const { section, data, by } of changes)
      device.call("setConfig", { section, data }, ANSWER_WITHIN, by).catch(() => undefined);
  });

  brand.get("/api/devices/:id/settings/changes", (request) =>
    request.json({ waiting: waitingFor(asked(request)).map(json) }),
  );

  brand.post("/api/devices/:id/settings/changes", async (request) => {
    const device = asked(request);
    const by = entitlements.demand(caller(request), "device.config");
    const { section, data } = await bodyOf(request);
    if (typeof section !== "string" || !section || data === undefined)
      throw badRequest("The change is not valid");
    const change = { id: random.uuid(), section, data, by, at: clock.now() };
    // The device may have come back while people read the question.
    if (device.active) await device.call("setConfig", { section, data }, ANSWER_WITHIN, by);
    else waiting.set(device, [...waitingFor(device), change]);
    return request.json({ ...json(change), status: device.active ? "sent" : "pending" });
  });

  brand.delete("/api/devices/:id/settings/changes/:changeId", (request) => {
    const device = asked(request);
    entitlements.demand(caller(request), "device.config");
    const others = waitingFor(device).filter(({ id }) => id !== request.req.param("changeId"));
    if (others.length === waitingFor(device).length) throw notFound();
    waiting.set(device, others);
    return request.json({});
  });
}
