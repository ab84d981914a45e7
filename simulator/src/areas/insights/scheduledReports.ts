/*
 * Keeps report orders in memory, mails them when due and serves the routes to manage them. A
 * request is checked and becomes a Report; an hourly timer compares each enabled one with its
 * schedule and hands it to run, which builds the text from KINDS and sends one mail per recipient.
 * The run route uses the same path without looking at the schedule. The server settings, changed
 * through controls, decide whether mail goes out and which kinds can be ordered.
 */
import type { Context } from "hono";
import { badRequest, bodyOf, notFound } from "../../area";
import type { Ground } from "../../ground";
import { listOf } from "../../json";
import type { Device } from "../device/devices";
import { aggregated, latest } from "../device/history";
import { DAY, HOUR, round } from "../device/signals";
import type { User } from "../people/people";
import { findingsOf, nameOf } from "./findings";

/**
 * The keys double as the list of valid kinds for new reports; each entry gives the lines of the
 * mail.
 */
const KINDS: Record<string, (device: Device, now: number) => string[]> = {
  insights: (device, now) => findingsOf(device, now).map(({ title, detail }) => `${title}: ${detail}`),
  forecast: (device, now) =>
    [...device.signals.keys()].flatMap((key) => {
      const mean = Number(aggregated(device, key, { from: now - 7 * DAY, to: now }, 0, "AVG")[0]?.[1]);
      return Number.isNaN(mean) ? [] : `${key}: about ${round(mean, 1)}`;
    }),
  export: (device) => [...device.signals.keys()].map((key) => `${key},${latest(device, key)?.[1] ?? ""}`),
};

const PERIODS: Record<string, number> = { hourly: HOUR, daily: DAY, weekly: 7 * DAY };

interface Order {
  readonly kind: string;
  readonly cadence: string;
  readonly hour: number;
  readonly weekday: number;
  readonly recipients: string;
}

interface Report extends Order {
  readonly id: string;
  readonly owner: User;
  readonly device: Device;
  enabled: boolean;
  lastRunAt?: number;
}

/** When a report was last due, at or before a time. 1970 began on a Thursday. */
function lastDue({ cadence, hour, weekday }: Order, time: number) {
  // The remainder is the time since the last due moment. Take weekly, weekday 1, hour 6, at 4 d 8
  // h after the start of 1970: adding 3 d and taking off 6 h gives 7 d 2 h, the remainder by 7 d
  // is 2 h, and the result is 4 d 6 h, a Monday at 6:00. Weekday 0 is Sunday. Daily schedules
  // ignore the weekday, and hourly ones the hour too, because these shift the time by whole
  // periods only.
  return time - ((time - (weekday - 4) * DAY - hour * HOUR) % PERIODS[cadence]!);
}

const isBelow = (value: unknown, limit: number): value is number =>
  Number.isInteger(value) && Number(value) >= 0 && Number(value) < limit;
/**
 * An own key is required, so names that objects inherit, such as toString, do not pass.
 */
const isKeyOf = (value: unknown, table: object): value is string =>
  typeof value === "string" && Object.hasOwn(table, value);
const addressesIn = (recipients: string) => recipients.split(",").flatMap((piece) => piece.trim() || []);
const iso = (time: number | undefined) => (time === undefined ? null : new Date(time).toISOString());

/**
 * Reports that are mailed on the hour in UTC, or when asked for.
 *
 * `POST /simulator/scheduledReports` `{smtp: false, notInPlan: ["forecast"]}` switches mail off, and takes kinds
 * out of the plan.
 */
export function scheduledReports({ brand, caller, clock, controls, devices, outbox, people }: Ground) {
  const all = new Map<string, Report>();
  const server = { smtp: true, notInPlan: [] as string[] };
  let made = 0;

  const add = (owner: User, device: Device, order: Order) => {
    const report: Report = { ...order, id: `report-${++made}`, owner, device, enabled: true };
    all.set(report.id, report);
    return report;
  };
  const run = (report: Report) => {
    const { kind, device, recipients } = report;
    // The run is recorded even when mail is switched off.
    report.lastRunAt = clock.now();
    if (!server.smtp) return;
    const text = KINDS[kind]!(device, clock.now()).join("\n") || "Nothing to report.";
    for (const to of addressesIn(recipients))
      outbox.send({ kind: "email", to, subject: `Your ${kind} report for ${nameOf(device)}`, text });
  };
  const atNextHour = () => {
    // At 10:20 this gives 11:00; on the full hour itself it gives the next one.
    const hour = clock.now() - (clock.now() % HOUR) + HOUR;
    clock.after(hour - clock.now(), () => {
      // The schedule is compared with the planned hour and not with the clock, since the equality
      // would fail if the callback ran a little late.
      for (const report of all.values()) if (report.enabled && lastDue(report, hour) === hour) run(report);
      atNextHour();
    });
  };
  atNextHour();

  for (const [name, kind, cadence] of [
    ["KM3-5001", "export", "weekly"],
    ["KT1-4001", "insights", "daily"],
  ] as const) {
    const order = { kind, cadence, hour: 6, weekday: 1, recipients: "reports@harbour-foods.example" };
    // lastRunAt is filled in without a run, so the demo reports show a past run although no mail
    // was sent for it.
    add(people.demo.demo, devices.named(name)!, order).lastRunAt = lastDue(order, clock.now());
  }

  const json = ({ owner, device, lastRunAt, ...report }: Report) => ({
    ...report,
    userId: owner.id,
    deviceId: device.record.id,
    deviceName: nameOf(device),
    lastRunAt: iso(lastRunAt),
    nextRunAt: report.enabled ? iso(lastDue(report, clock.now()) + PERIODS[report.cadence]!) : null,
  });
  const me = (request: Context) => people.userOf(caller(request));
  const asked = (request: Context) => {
    const owner = me(request);
    const report = all.get(request.req.param("id") ?? "");
    // A report of someone else gets the same answer as a missing one. Owners are compared by
    // identity, so userOf has to return the same User object each time.
    if (report?.owner !== owner) throw notFound();
    return report;
  };

  brand.get("/api/reports", (request) => {
    const user = me(request);
    const own = [...all.values()].filter(({ owner }) => owner === user);
    return request.json({ reports: own.map(json), smtp: server.smtp });
  });
  brand.post("/api/reports", async (request) => {
    const owner = me(request);
    // Only a missing recipients falls back to the owner's address; null is refused below.
    const { deviceId, kind, cadence, hour, weekday, recipients = owner.email } = await bodyOf(request);
    const device = devices.get(caller(request), String(deviceId));
    if (!isKeyOf(kind, KINDS) || !isKeyOf(cadence, PERIODS) || !isBelow(hour, 24) || !isBelow(weekday, 7))
      throw badRequest("The schedule is not valid");
    if (typeof recipients !== "string" || addressesIn(recipients).length === 0)
      throw badRequest("A report needs a recipient");
    // The plan is checked only here; reports ordered earlier keep running when their kind is taken
    // out.
    if (server.notInPlan.includes(kind)) throw badRequest(`Your plan does not include ${kind} reports`);
    return request.json(
      { report: json(add(owner, device, { kind, cadence, hour, weekday, recipients })) },
      201,
    );
  });
  brand.post("/api/reports/:id/run", (request) => {
    run(asked(request));
    return request.json({ ok: true });
  });
  brand.patch("/api/reports/:id", async (request) => {
    const report = asked(request);
    const { enabled } = await bodyOf(request);
    if (typeof enabled !== "boolean") throw badRequest("enabled is true or false");
    report.enabled = enabled;
    return request.json({ report: json(report) });
  });
  brand.delete("/api/reports/:id", (request) => {
    all.delete(asked(request).id);
    return request.json({ ok: true });
  });

  controls.post("/scheduledReports", async (request) => {
    const { smtp, notInPlan } = await bodyOf(request);
    if (typeof smtp === "boolean") server.smtp = smtp;
    // An empty list counts as given and puts all kinds back into the plan.
    if (notInPlan) server.notInPlan = listOf(notInPlan).map(String);
    return request.json(server);
  });

  return server;
}
