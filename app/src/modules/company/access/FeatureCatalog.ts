/*
 * Turns the backend's JSON into the catalogue of features and role presets from which access is
 * granted. FeatureCatalog.fromJson passes each entry through readFeature or readPreset, which fill
 * gaps with defaults, and the exported types are derived from what these readers return.
 */
import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

export type FeatureDef = Readonly<ReturnType<typeof readFeature>>;

/** A named bundle of features, to start a grant from. */
export interface RolePreset {
  readonly id: string;
  readonly name: string;
  readonly features: ReadonlySet<string>;
}

export type FeatureCatalog = Readonly<ReturnType<typeof FeatureCatalog.fromJson>>;

const readFeature = (json: JsonObject) => {
  // The key is settled first because the label falls back to it. An entry whose key can't be read
  // gets the text "null", so both are strings in any case.
  const key = read.asText(json["key"]) ?? "null";
  return {
    key,
    label: read.text(json["label"]) ?? key,
    group: read.text(json["group"]) ?? "other",
    desc: read.text(json["desc"]),
  };
};

const readPreset = (json: JsonObject): RolePreset => {
  const id = read.asText(json["id"]) ?? "null";
  // As a set, a feature listed twice counts once, which matters where presets are compared by
  // size.
  return { id, name: read.text(json["name"]) ?? id, features: new Set(read.texts(json["features"])) };
};

export const FeatureCatalog = {
  fromJson: (json: JsonObject) => ({
    features: read.listIn(json, "features").map(read.object).map(readFeature),
    roles: read.list(json["roles"]).map(read.object).map(readPreset),
  }),
};
