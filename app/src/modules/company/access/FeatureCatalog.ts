import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

export interface FeatureDef {
  readonly key: string;
  readonly label: string;
  readonly group: string;
  readonly desc: string | undefined;
}

/** A named bundle of features, to start a grant from. */
export interface RolePreset {
  readonly id: string;
  readonly name: string;
  readonly features: ReadonlySet<string>;
}

export interface FeatureCatalog {
  readonly features: readonly FeatureDef[];
  readonly roles: readonly RolePreset[];
}

const readFeature = (json: JsonObject): FeatureDef => {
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
  return { id, name: read.text(json["name"]) ?? id, features: new Set(read.texts(json["features"])) };
};

export const FeatureCatalog = {
  fromJson: (json: JsonObject): FeatureCatalog => ({
    features: read.listIn(json, "features").map(read.object).map(readFeature),
    roles: read.list(json["roles"]).map(read.object).map(readPreset),
  }),
};
