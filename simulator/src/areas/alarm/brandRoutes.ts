/*
 * Registers the HTTP routes with which people work on a single alarm, and the one that raises an
 * alarm by hand. A request passes the feature check and the alarm's lookup in `meant` before
 * anything is changed. The changes themselves are made by the parts of the `Desk`, and most
 * answers are built by `rowJson` from the alarm as it is afterwards.
 */
import type { Context } from "hono";
import { type Account, badRequest, bodyOf } from "../../area";
import type { Ground } from "../../ground";
import type { JsonRecord } from "../../json";
import { type Alarm, SEVERITIES } from "./alarm";
import type { Alarms } from "./alarms";
import { rowJson, staffFor } from "./brandJson";
import type { Shelf } from "./shelf";
import { PRIORITIES, type WorkOrders } from "./workOrders";

/** What people need to work on alarms. */
export interface Desk {
  readonly alarms: Alarms;
  readonly shelf: Shelf;
  readonly orders: WorkOrders;
}

/**
 * Anything but text becomes "", so that the callers only have to test for emptiness.
 */
const textIn = (value: unknown) => (typeof value === "string" ? value.trim() : "");

/** One alarm at the brand backend: its history, and its actions, each with the feature that it requires. */
export function brandRoutes(world: Ground, { alarms, shelf, orders }: Desk) {
  const { brand, caller, entitlements, people, devices } = world;

  // Demands the feature, if there is one, before it looks for the alarm, and looks on behalf of
  // the same account.
  const meant = (request: Context, feature?: string) => {
    const account = feature ? entitlements.demand(caller(request), feature) : caller(request);
    return { account, alarm: alarms.get(account, request.req.param("id") ?? "") };
  };

  /** Answers with the alarm after the change. */
  const action = (
    name: string,
    feature: string,
    act: (by: Account, alarm: Alarm, body: JsonRecord) => unknown,
  ) =>
    brand.post(`/api/alarms/:id/${name}`, async (request) => {
      const { account, alarm } = meant(request, feature);
      // A body that can't be read counts as empty, which lets "ack" and "clear" be posted without
      // one. `act` isn't awaited, so it has to make its change synchronously for the answer to
      // show it.
      act(account, alarm, await bodyOf(request).catch(() => ({})));
      return request.json(rowJson(world, alarm));
    });

  action("ack", "alarm.ack", (by, { id }) => alarms.acknowledge(by, id));
  action("clear", "alarm.clear", (by, { id }) => alarms.clear(by, id));
  action("comment", "alarm.comment", (by, { id }, { text }) => alarms.comment(by, id, textIn(text)));
  action("assign", "alarm.assign", (by, { id }, { userId }) => alarms.assign(by, id, textIn(userId)));
  // Taking an alarm off the shelf needs the same feature as putting it there.
  action("unshelve", "alarm.shelve", (by, alarm) => shelf.takeOff(by, alarm));
  // Minutes may come as text: "90" becomes 90. A blank reason is passed on as null.
  action("shelve", "alarm.shelve", (by, alarm, { minutes, reason }) =>
    shelf.put(by, alarm, Number(minutes), textIn(reason) || null),
  );

  brand.get("/api/alarms/:id/timeline", (request) => {
    const { alarm } = meant(request);
    // Entries can be logged with a time in the past, so the order of logging isn't always that of
    // time. `toSorted` leaves the alarm's own list as it is.
    const items = alarm.history.toSorted((one, other) => one.at - other.at);
    return request.json({ alarm: rowJson(world, alarm), occurrences: alarm.occurrences, items });
  });

  brand.get("/api/alarms/:id/assignees", (request) => {
    const staff = staffFor(people, meant(request, "alarm.assign").alarm);
    return request.json({ people: staff.map(({ user: { id, email }, name }) => ({ id, name, email })) });
  });

  brand.get("/api/alarms/:id/work-orders", (request) =>
    request.json({ orders: meant(request, "module.maintenance").alarm.workOrders }),
  );

  brand.post("/api/alarms/:id/work-order", async (request) => {
    const { account, alarm } = meant(request, "module.maintenance");
    // Unlike in `action`, an unreadable body fails the request here, since a title and a priority
    // are required.
    const body = await bodyOf(request);
    const wanted = {
      title: textIn(body.title),
      priority: textIn(body.priority),
      dueAt: textIn(body.dueAt) || null,
    };
    if (!wanted.title || !PRIORITIES.includes(wanted.priority))
      throw badRequest("A title and a priority are needed");
    return request.json(orders.raise(account, alarm, wanted));
  });

  brand.post("/api/alarms/raise", async (request) => {
    const by = entitlements.demand(caller(request), "alarm.create");
    const body = await bodyOf(request);
    const { record } = devices.get(by, textIn(body.deviceId));
    const type = textIn(body.type);
    // Only an exact match counts: "critical" in lower case finds nothing and is refused below.
    const severity = SEVERITIES.find((known) => known === body.severity);
    if (!type || !severity) throw badRequest("A type and a severity are needed");
    const details = { raisedBy: "hand", by: people.nameOf(by), byId: by.userId, note: textIn(body.note) };
    return request.json(rowJson(world, alarms.raise("DEVICE", record, { type, severity, details, by })));
  });
}
