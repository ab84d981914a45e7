import { isObject, type JsonObject } from "@kestrin/client";
import { exportFileName } from "@/modules/dashboard/DashboardApi";
import * as read from "@/utils/read";
import { idOf } from "../../model/draft";
import { tilesOf, zonesOf } from "../../model/zones";

/** The whole design with its pictures. Neither the title nor the kept versions travel in it. */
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
    // The list of dashboards gives out the whole of one.
    const json = read.object(read.object(held["configuration"])["kestrin"] ?? held);
    return json["kind"] === "custom" && Array.isArray(json["layouts"]) ? json : undefined;
  } catch {
    return undefined;
  }
};

/** What stands in a kept version in place of a large picture. */
const markers: readonly unknown[] = ["__asset__", "__kestrin_asset__"];

/** A design with the pictures of a newer one, where it was kept without them. */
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

/** The design of a kept version. The pictures that it was kept without come from the first design that has them. */
export const designInVersion = (
  version: JsonObject,
  ...newer: readonly JsonObject[]
): JsonObject | undefined => {
  const kept = read.object(read.json(version["cfg"]));
  if (kept["kind"] !== "custom") return undefined;
  return read.object(read.json(JSON.stringify(newer.reduce(refill, kept), withoutMarkers)));
};

/** The same by its place among all, the newest first. Each was kept without the pictures that the next newer one has, too. */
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
