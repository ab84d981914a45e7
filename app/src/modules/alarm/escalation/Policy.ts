import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

/** A step of a policy. */
export interface Tier {
  /** Its key while the policy is edited. */
  readonly row: number;
  /** Minutes after the alarm. */
  readonly afterMin: number;
  readonly title: string;
  /** All other members, which are saved unchanged. */
  readonly stored: JsonObject;
}

/** Whom to nudge, and when, while an alarm stays unacknowledged. */
export type Policy = Readonly<ReturnType<typeof readPolicy>>;

/** What the sheet edits. */
export type PolicyDraft = Pick<Policy, "name" | "minSeverity" | "typeMatch" | "tiers"> & {
  /** Undefined while its field is empty. */
  readonly repeatMin: number | undefined;
};

const minutes = (value: unknown) => read.whole(read.numeric(value)) ?? 0;
const ids = (value: unknown) => read.list(value).map((id) => read.asText(id) ?? "");

/** Even one that makes no sense stays a step, so that people see what a save would change. */
const readTier = (value: unknown, row: number): Tier => {
  const { afterMin, title, ...stored } = read.object(value);
  return { row, afterMin: minutes(afterMin), title: read.asText(title) ?? "", stored };
};

const readTiers = (value: unknown): readonly Tier[] | undefined => {
  const tiers = read.json(value ?? []);
  return Array.isArray(tiers) ? tiers.map(readTier) : undefined;
};

export const readPolicy = (json: JsonObject) => ({
  id: read.asText(json["id"]) ?? "",
  name: read.asText(json["name"]) ?? "",
  enabled: json["enabled"] !== false,
  minSeverity: read.asText(json["minSeverity"]) ?? "warning",
  /** Applies only to alarms whose type contains this text. */
  typeMatch: read.asText(json["typeMatch"]) ?? "",
  /** 0 for never. */
  repeatMin: minutes(json["repeatMin"]),
  /** Undefined when they can't be read. Nothing is saved over them then. */
  tiers: readTiers(json["tiers"]),
  editable: json["editable"] !== false,
  isSystemTemplate: json["isSystemTemplate"] === true,
  /** Empty for every site. */
  siteIds: ids(json["siteIds"]),
  areaIds: ids(json["areaIds"]),
});
