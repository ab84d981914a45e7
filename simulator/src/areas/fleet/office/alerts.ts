/*
 * Turns what the vehicles did into alerts that accounts can list and acknowledge. Each read first
 * catches up: it asks for the findings of every tracker since the last look, stores the new ones
 * and moves the mark forward. Alerts stay in the map after acknowledgement, which merely closes
 * them.
 */
import { type Account, bodyOf, notFound } from "../../../area";
import { DAY, HOUR } from "../../device/signals";
import { type Desk, iso } from "./desk";
import { findings } from "./findings";

export interface Alert {
  readonly id: string;
  readonly deviceId: string;
  readonly deviceName: string;
  readonly type: string;
  readonly message: string;
  readonly time: number;
  isOpen: boolean;
}

export type Alerts = ReturnType<typeof createAlerts>;

export const isCritical = ({ type }: Pick<Alert, "type">) => type === "sos" || type === "fuel_theft";

/** Alerts are raised at a request, for all driving since the last one. */
export function createAlerts(desk: Desk) {
  const { brand, caller, clock, trackers, writer } = desk;
  const raised = new Map<string, Alert>();
  /** Older alerts were already handled, unless they are critical. */
  const dealtWithUntil = clock.now() - 2 * HOUR;
  // The first look reaches 30 days back, and each later one starts where the previous ended.
  let seenUntil = clock.now() - 30 * DAY;

  /** Call it before a limit, an area or a route changes, because the past is judged by the old ones. */
  function catchUp() {
    for (const tracker of trackers.all())
      for (const { occasion, ...finding } of findings(desk, tracker, seenUntil, clock.now())) {
        // The same finding can come twice, because a period includes both its ends and a trip
        // under way is examined again with its newer samples. The key keeps the first.
        const key = `${tracker.id} ${finding.type} ${occasion}`;
        if (raised.has(key)) continue;
        raised.set(key, {
          ...finding,
          id: `alert-${raised.size + 1}`,
          deviceId: tracker.id,
          deviceName: tracker.device.record.name,
          isOpen: finding.time > dealtWithUntil || isCritical(finding),
        });
      }
    seenUntil = clock.now();
  }

  function all() {
    catchUp();
    return [...raised.values()];
  }

  function of(account: Account, deviceId?: unknown) {
    // Without a text as id, the alerts of all the account's vehicles are meant.
    const seen = typeof deviceId === "string" ? [trackers.get(account, deviceId)] : trackers.of(account);
    return all().filter((alert) => seen.some(({ id }) => id === alert.deviceId));
  }

  brand.get("/api/fleet/alerts", (request) =>
    request.json({
      alerts: of(caller(request), request.req.query("deviceId"))
        .filter(({ isOpen }) => isOpen)
        .toSorted((one, other) => other.time - one.time)
        .slice(0, 200)
        .map(({ time, isOpen: _open, ...alert }) => ({ ...alert, ts: iso(time) })),
    }),
  );
  brand.post("/api/fleet/alerts/ack-all", async (request) => {
    // The right to change is demanded before the body is read or any alert is closed.
    for (const alert of of(writer(request), (await bodyOf(request)).deviceId)) alert.isOpen = false;
    return request.json({ ok: true });
  });
  brand.post("/api/fleet/alerts/:id/ack", (request) => {
    const alert = of(writer(request)).find(({ id }) => id === request.req.param("id"));
    if (!alert) throw notFound();
    alert.isOpen = false;
    return request.json({ ok: true });
  });

  return { catchUp, all };
}
