/*
 * Turns the raw replies about a plant into records with fixed fields, so that the rules and the
 * wording need not check the JSON again. The exported types are derived from these readers:
 * changing what a reader returns changes the type for all its users. A missing text becomes "" and
 * a missing count 0, while a field whose absence matters stays undefined. Nothing here calls the
 * panel or keeps state.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { text } from "../rpc/readers";

export type PlantTag = ReturnType<typeof readTag>;
export type PlantConfig = ReturnType<typeof configFrom>;
export type Shift = PlantConfig["shifts"][number];
export type PlantStatus = ReturnType<typeof statusFrom>;
/** A link of the plugin to field devices. */
export type PlantConn = PlantStatus["connections"][number];
export type PlantAlarm = ReturnType<typeof alarmsFrom>[number];
export type AlarmEvent = ReturnType<typeof eventsFrom>[number];
export type SavedReport = ReturnType<typeof reportsFrom>[number];
/** One tag's history. Its lists share their indices; null is a gap. */
export type Trend = ReturnType<typeof readTrend>;

/**
 * One entry of the current values. `v` stays unknown because it can be a switch state, a number or
 * a text; showValue picks the form by its type.
 */
export interface TagValue {
  readonly v: unknown;
  /** Why it could not be read. */
  readonly bad: string | undefined;
}

const count = (value: unknown) => read.whole(value) ?? 0;

/**
 * A tag without a name is labelled with its id. `decimals` may be undefined, which lets showValue
 * choose by the value, and it isn't limited to a range here. An alarm without a readable limit
 * leaves undefined in `limits`.
 */
const readTag = (json: JsonObject) => ({
  id: text(json["id"]),
  label: text(json["name"]) || text(json["id"]),
  digital: json["area"] === "coil" || json["area"] === "discrete" || json["type"] === "bool",
  units: text(json["units"]),
  decimals: read.whole(json["decimals"]),
  low: read.decimal(json["low"]),
  high: read.decimal(json["high"]),
  /** The panel records it. */
  history: json["history"] === true,
  limits: read.records(json["alarms"], ({ limit }) => read.decimal(limit)),
});

/**
 * Shifts keep the order of the reply; currentShift sorts them itself. Without settings there are
 * no shifts and the report language is "".
 */
export const configFrom = (reply: unknown) => {
  const { tags, settings } = read.object(reply);
  const { shifts, reportLanguage } = read.object(settings);
  return {
    tags: read.records(tags, readTag),
    shifts: read.records(shifts, ({ name, start }) => ({ name: text(name), start: text(start) })),
    reportLanguage: text(reportLanguage),
  };
};

/**
 * Undefined for an id that the configuration doesn't hold, which showValue and alarmDetail accept
 * as a missing tag. If an id occurs twice, the first tag wins.
 */
export const tagOf = ({ tags }: PlantConfig, id: string) => tags.find((tag) => tag.id === id);

/**
 * `installed` needs a literal true, so an empty or odd reply reads as not installed. usePlant
 * compares `tags` with its limit for panels that can't pack before it loads anything else.
 */
export const statusFrom = (reply: unknown) => {
  const json = read.object(reply);
  return {
    installed: json["installed"] === true,
    connections: read.records(json["connections"], ({ name, state, error }) => ({
      name: text(name),
      state: text(state),
      error: read.text(error),
    })),
    tags: count(json["tags"]),
    alarms: count(json["alarms"]),
    unacked: count(json["unacked"]),
    historyBytes: count(json["historyBytes"]),
  };
};

export const valuesFrom = (reply: unknown): ReadonlyMap<string, TagValue> =>
  new Map(
    Object.entries(read.object(reply)).map(([id, entry]) => {
      // An entry that is no object still keeps its id in the map, with both fields undefined.
      const { v, bad } = read.object(entry);
      return [id, { v, bad: typeof bad === "string" ? bad : undefined }];
    }),
  );

/**
 * A missing priority counts as 4, so that an incomplete alarm sorts last instead of first.
 * `raisedAt` and `limit` stay undefined when unreadable: the sorting then takes the time as 0, and
 * conditionText leaves out the bound.
 */
export const alarmsFrom = (reply: unknown) =>
  read.records(reply, (json) => ({
    tag: text(json["tag"]),
    kind: text(json["kind"]),
    /** From 1 for urgent to 4 for low. */
    priority: read.whole(json["priority"]) ?? 4,
    state: text(json["state"]),
    message: text(json["message"]),
    limit: read.decimal(json["limit"]),
    acked: json["acked"] === true,
    raisedAt: read.time(read.decimal(json["raisedAt"])),
    value: read.decimal(json["value"]),
    name: text(json["name"]),
    units: text(json["units"]),
  }));

/**
 * Events and reports get 0 for an unreadable time, so their `at` is a number in every record,
 * unlike an alarm's `raisedAt`.
 */
const moment = (value: unknown) => read.time(read.decimal(value)) ?? 0;

export const eventsFrom = (reply: unknown) =>
  read.records(reply, (json) => ({
    at: moment(json["at"]),
    tag: text(json["tag"]),
    kind: text(json["kind"]),
    event: text(json["event"]),
    limit: read.decimal(json["limit"]),
    by: read.text(json["by"]),
  }));

export const reportsFrom = (reply: unknown) =>
  read.records(reply, ({ name, at }) => ({ name: text(name), at: moment(at) }));

/**
 * An unreadable sample becomes null instead of being dropped. Otherwise [1, "?", 3] would shrink
 * to two entries and the 3 would move to the wrong time.
 */
const samples = (value: unknown) => read.list(value).map((sample) => read.decimal(sample) ?? null);

/**
 * The lists are read one by one and their lengths aren't compared, so equal lengths are up to the
 * reply.
 */
export const readTrend = (json: JsonObject) => ({
  tag: text(json["tag"]),
  times: read.list(json["t"]).map(count),
  avg: samples(json["avg"]),
  min: samples(json["min"]),
  max: samples(json["max"]),
});
