import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

/** A step of a policy. */
export interface Tier {
  /** Tells it from the policy's other steps while they are edited. */
  readonly key: number;
  /** Minutes after the alarm. */
  readonly afterMin: number;
  readonly title: string;
  /** As it came. The phone edits only minutes and title: all else goes back untouched. */
  readonly stored: JsonObject;
}

/** Whom to nudge, and when, while an alarm stays unacknowledged. */
export interface Policy {
  readonly id: string;
  readonly name: string;
  readonly enabled: boolean;
  readonly minSeverity: string;
  /** It takes only alarms whose type holds this text. */
  readonly typeMatch: string;
  /** 0 for never. */
  readonly repeatMin: number;
  /** Undefined when they can't be read. Nothing is saved over them then. */
  readonly tiers: readonly Tier[] | undefined;
  readonly editable: boolean;
  readonly isSystemTemplate: boolean;
  /** Empty for every site. */
  readonly siteIds: readonly string[];
  readonly areaIds: readonly string[];
}

/** What the sheet edits. */
export type PolicyDraft = Pick<Policy, "name" | "minSeverity" | "typeMatch" | "tiers"> & {
  /** Undefined while its field is empty. */
  readonly repeatMin: number | undefined;
};

const minutes = (value: unknown) => read.whole(read.numeric(value)) ?? 0;
const ids = (value: unknown) => read.list(value).map((id) => read.asText(id) ?? "");

/** Even one that makes no sense stays a step, so that people see what a save would change. */
const readTier = (value: unknown, key: number): Tier => {
  const stored = read.object(value);
  return { key, afterMin: minutes(stored["afterMin"]), title: read.asText(stored["title"]) ?? "", stored };
};

const readTiers = (value: unknown) => {
  const tiers = read.json(value ?? []);
  return Array.isArray(tiers) ? tiers.map(readTier) : undefined;
};

export const readPolicy = (json: JsonObject): Policy => ({
  id: read.asText(json["id"]) ?? "",
  name: read.asText(json["name"]) ?? "",
  enabled: json["enabled"] !== false,
  minSeverity: read.asText(json["minSeverity"]) ?? "warning",
  typeMatch: read.asText(json["typeMatch"]) ?? "",
  repeatMin: minutes(json["repeatMin"]),
  tiers: readTiers(json["tiers"]),
  editable: json["editable"] !== false,
  isSystemTemplate: json["isSystemTemplate"] === true,
  siteIds: ids(json["siteIds"]),
  areaIds: ids(json["areaIds"]),
});
