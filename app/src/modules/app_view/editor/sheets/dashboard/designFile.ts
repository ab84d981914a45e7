import { isObject, type JsonObject } from "@kestrin/client";
import { exportFileName } from "@/modules/dashboard/DashboardApi";
import * as read from "@/utils/read";
import { idOf } from "../../model/draft";
import { tilesOf, zonesOf } from "../../model/zones";

/** The whole design with its pictures, but without the title and the earlier versions. */
export const designFile = (design: JsonObject, title: string) => ({
  name: exportFileName(title),
  type: "application/json",
  text: JSON.stringify(design, undefined, 1),
});

/** Undefined for a file that holds no design. */
export const designInFile = async (file: Blob): Promise<JsonObject | undefined> => {
  try {
    const text = new TextDecoder("utf-8", { fatal: true }).decode(await file.arrayBuffer());
    const held = read.object(JSON.parse(text));
    // A file from the list of dashboards has the whole dashboard.
    const json = read.object(read.object(held["configuration"])["kestrin"] ?? held);
    return json["kind"] === "custom" && Array.isArray(json["layouts"]) ? json : undefined;
  } catch {
    return undefined;
  }
};

/** These stand for a large picture in a stored version. */
const markers: readonly unknown[] = ["__asset__", "__kestrin_asset__"];

/** Restores the pictures that an earlier version was stored without from a newer design. */
const refill = (kept: JsonObject, newer: JsonObject): JsonObject => {
  const zones = zonesOf(newer);
  const everywhere = new Map([
    ["groups", zones],
    ["widgets", zones.flatMap(tilesOf)],
  ]);

  // Since then zones may have changed places, and tiles their zone: both are known by their ids.
  const counterpart = (item: unknown, place: number, list: readonly unknown[], key: string) => {
    const [id, all] = [idOf(item), everywhere.get(key)];
    const isIt = (other: unknown) => idOf(other) === id;
    return id && all ? (list.find(isIt) ?? all.find(isIt)) : list[place];
  };

  const refilled = (then: unknown, now: unknown, key = ""): unknown => {
    if (markers.includes(then)) return now ?? then;
    if (Array.isArray(then))
      return then.map((item, place) => refilled(item, counterpart(item, place, read.list(now), key)));
    if (!isObject(then)) return then;
    return Object.fromEntries(
      Object.entries(then).map(([name, value]) => [name, refilled(value, read.object(now)[name], name)]),
    );
  };

  return read.object(refilled(kept, newer));
};

const withoutMarkers = (_key: string, value: unknown) => (markers.includes(value) ? null : value);

/** The design of an earlier version. Pictures that it was stored without come from the first design that has them. */
export const designInVersion = (
  version: JsonObject,
  ...newer: readonly JsonObject[]
): JsonObject | undefined => {
  const kept = read.object(read.json(version["cfg"]));
  if (kept["kind"] !== "custom") return undefined;
  return read.object(read.json(JSON.stringify(newer.reduce(refill, kept), withoutMarkers)));
};

/** The same by its index, the newest first. Each was stored without the pictures that the next newer one also has. */
export const designAt = (place: number, { kestrin, kestrinRevisions }: JsonObject) => {
  const stored = read.object(kestrin);
  return read
    .objects(kestrinRevisions)
    .slice(0, place + 1)
    .reduce<JsonObject | undefined>(
      (newer, version) => designInVersion(version, newer ?? stored, stored),
      stored,
    );
};
