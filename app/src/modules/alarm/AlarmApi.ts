/*
 * Makes the backend's calls about alarms and turns the replies into typed values. Reads go through
 * `objectOrFail` or `objectsIn` and a reader for the rows, while most changes to an alarm go
 * through `act`, which returns the alarm as the backend now has it. Nothing here touches the query
 * cache: callers use `alarmKeys` to store results and to invalidate them after a change.
 */
import type { JsonObject } from "@kestrin/client";
import { notified } from "@/core/data/notified";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { path, withQuery } from "@/utils/requests";
import type { KestrinBackend } from "@/utils/services/brand/KestrinBackend";
import { listAddress, type AlarmQuery } from "./AlarmQuery";
import { readAlarmRow } from "./AlarmRow";
import type { offeredSeverities } from "./alarmWording";
import { readTimeline, readWorkOrder } from "./AlarmTimeline";

/** The numbers behind the views of the list. */
export type AlarmCounts = ReturnType<typeof readCounts>;

/** A site, a device or a person to choose. */
export interface NamedId {
  readonly id: string;
  readonly name: string;
  readonly detail?: string | undefined;
}

export interface NewAlarm {
  readonly deviceId: string;
  readonly type: string;
  readonly severity: (typeof offeredSeverities)[number];
  readonly note: string;
}

export interface NewWorkOrder {
  readonly title: string;
  readonly priority: string;
  /**
   * In milliseconds, as `Date` takes it; undefined for an order without a due time.
   */
  readonly dueAt: number | undefined;
}

/** Receives the reply before it is parsed. */
type Keep = (reply: JsonObject) => void;

/**
 * Lenient about the numbers: without a `total` it is 0, and anything but a literal true in
 * `hasNext` ends the list.
 */
export const readPage = (json: JsonObject) => ({
  items: read.objectsIn(json, "items").map(readAlarmRow),
  /** On all pages together. */
  total: read.whole(json["total"]) ?? 0,
  hasNext: json["hasNext"] === true,
});

export const readCounts = (json: JsonObject) => {
  const active = read.whole(json["active"]);
  // With a default of 0 an unusable reply would look like "no active alarms". The other counts may
  // be missing, but this one must be there.
  if (active === undefined) throw new Error("The reply holds no count of alarms");
  return {
    active,
    critical: read.whole(json["critical"]) ?? 0,
    unacknowledged: read.whole(json["unacknowledged"]) ?? 0,
    assignedToMe: read.whole(json["assignedToMe"]) ?? 0,
    shelved: read.whole(json["shelved"]) ?? 0,
  };
};

const named = (json: JsonObject, unnamed: string, detail?: string): NamedId => ({
  id: read.asText(json["id"]) ?? "",
  name: read.text(json["name"]) ?? unnamed,
  detail,
});
const readSite = (json: JsonObject) => named(json, S.alSite);
const readDevice = (json: JsonObject) => named(json, S.ctDevice, read.text(json["site"]));
/**
 * Someone without a name is shown by email, and without either as "?". The email is also the
 * detail, which tells people of the same name apart.
 */
const readPerson = (json: JsonObject) => {
  const email = read.text(json["email"]);
  return named(json, email ?? "?", email);
};

/** @public The query keys of alarms. Invalidate `all` after changing an alarm. */
export const alarmKeys = {
  all: notified(["alarms"]),
  lists: ["alarms", "list"],
  // The address is built without a page number, so all pages of a query share one key. The status
  // stands before it, so that the lists of one status can be matched by prefix.
  list: (query: AlarmQuery) => ["alarms", "list", query.status, listAddress(query)],
  timeline: (id: string) => ["alarms", "timeline", id],
  workOrders: (id: string) => ["alarms", "workOrders", id],
  escalation: ["alarms", "escalation"],
  sites: ["alarmChoices", "sites"],
  companySites: ["alarmChoices", "companySites"],
  devices: ["alarmChoices", "devices"],
  // The choices have a root of their own, so invalidating by the prefix "alarms" leaves them
  // cached.
  assignees: (id: string) => ["alarmChoices", "assignees", id],
} as const;

/**
 * Posts one action on an alarm and reads the alarm from the reply. The `path` tag encodes the id,
 * so a slash in it can't change which address is called.
 */
const act = async (backend: KestrinBackend, id: string, action: string, body: object = {}) =>
  readAlarmRow(await backend.post(path`/api/alarms/${id}/${action}`, body));

/** @public The brand backend's calls about alarms. */
export const AlarmApi = {
  // Pages count from 0.
  async list(backend: KestrinBackend, query: AlarmQuery, page = 0, keep?: Keep) {
    const reply = read.objectOrFail(await backend.get(listAddress(query, page)));
    // Runs after the check that the reply is an object but before it is parsed, so `keep` also
    // receives an object that `readPage` then rejects.
    keep?.(reply);
    return readPage(reply);
  },

  // Counts for one site, or for all that the backend covers if `site` is undefined.
  async counts(backend: KestrinBackend, site?: string, keep?: Keep) {
    const reply = read.objectOrFail(await backend.get(withQuery("/api/alarms/counts", { site })));
    keep?.(reply);
    return readCounts(reply);
  },

  async sites(backend: KestrinBackend) {
    return read.objectsIn(await backend.get("/api/alarms/sites"), "sites").map(readSite);
  },

  /** The devices on which an alarm can be raised. */
  async devices(backend: KestrinBackend) {
    return read.objectsIn(await backend.get("/api/alarm-rules/options"), "devices").map(readDevice);
  },

  async assignees(backend: KestrinBackend, id: string) {
    return read.objectsIn(await backend.get(path`/api/alarms/${id}/assignees`), "people").map(readPerson);
  },

  async timeline(backend: KestrinBackend, id: string) {
    return readTimeline(await backend.get(path`/api/alarms/${id}/timeline`));
  },

  async workOrders(backend: KestrinBackend, id: string) {
    return read
      .objectsIn(await backend.get(path`/api/alarms/${id}/work-orders`), "orders")
      .map(readWorkOrder);
  },

  async raiseWorkOrder(backend: KestrinBackend, id: string, { title, priority, dueAt }: NewWorkOrder) {
    // An undefined `dueAt` stays undefined and drops out of the JSON. Otherwise milliseconds
    // become ISO text in UTC: 86400000 is sent as "1970-01-02T00:00:00.000Z".
    const order = { title: title.trim(), priority, dueAt: dueAt && new Date(dueAt).toISOString() };
    return readWorkOrder(read.object(await backend.post(path`/api/alarms/${id}/work-order`, order)));
  },

  async raise(backend: KestrinBackend, { deviceId, type, severity, note }: NewAlarm) {
    // A note of nothing but spaces is left out of the request, while the type is sent even if
    // trimming empties it.
    const alarm = { deviceId, type: type.trim(), severity, note: read.trimmed(note) };
    return readAlarmRow(await backend.post("/api/alarms/raise", alarm));
  },

  ack: (backend: KestrinBackend, id: string) => act(backend, id, "ack"),

  clear: (backend: KestrinBackend, id: string) => act(backend, id, "clear"),

  /** Without a user, to nobody. */
  assign: (backend: KestrinBackend, id: string, userId: string | undefined) =>
    act(backend, id, "assign", { userId: userId ?? null }),

  // `minutes` is how long the alarm stays shelved, and a blank reason isn't sent.
  shelve: (backend: KestrinBackend, id: string, minutes: number, reason: string) =>
    act(backend, id, "shelve", { minutes, reason: read.trimmed(reason) }),

  unshelve: (backend: KestrinBackend, id: string) => act(backend, id, "unshelve"),

  // Unlike the other changes this returns nothing, so the new comment is seen only once the
  // timeline is read again. The text is sent untrimmed.
  async comment(backend: KestrinBackend, id: string, text: string) {
    await backend.post(path`/api/alarms/${id}/comment`, { text });
  },
};
