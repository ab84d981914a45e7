import { isObject, type JsonObject } from "@kestrin/client";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { describeDays, FOREVER } from "./amounts";
import { DataJob } from "./DataJob";

/** How long readings are really kept, in the whole company or for one device. */
export type EffectiveRetention = Readonly<ReturnType<typeof readEffectiveRetention>>;

const readEffectiveRetention = (json: JsonObject) => ({
  days: read.whole(json["days"]) ?? FOREVER,
  /** "plan" where the plan's default applies. */
  source: read.text(json["source"]) ?? "forever",
  /** The plan's limit cut the period that was chosen. */
  capped: json["capped"] === true,
});

export const EffectiveRetention = {
  fromJson: readEffectiveRetention,
  sentence({ days, source, capped }: EffectiveRetention) {
    const base = days === FOREVER ? S.cmKeptForever : S.cmKeptFor(describeDays(days));
    if (capped) return S.cmPlanLimit(base);
    return source === "plan" ? S.cmPlanDefault(base) : base;
  },
};

export type DataDevice = Readonly<ReturnType<typeof readDevice>>;

const readSize = (json: JsonObject) => ({
  points: read.whole(json["points"]) ?? 0,
  bytes: read.whole(json["bytes"]) ?? 0,
});

const readDevice = (json: JsonObject) => {
  const retention = read.object(json["retention"]);
  const stats = json["stats"];
  return {
    deviceId: read.asText(json["id"]) ?? "null",
    name: read.text(json["name"]) ?? S.ctDevice,
    label: read.text(json["label"]),
    /** Undefined for the same as the company. */
    days: read.whole(retention["days"]),
    effective: EffectiveRetention.fromJson(read.object(retention["effective"])),
    /** Undefined until it is measured. */
    stats: isObject(stats) ? { ...readSize(stats), measuredAt: read.time(stats["measuredAt"]) } : undefined,
  };
};

export type DataOverview = Readonly<ReturnType<typeof readDataOverview>>;

const readDataOverview = (json: JsonObject) => {
  const policy = read.object(json["policy"]);
  const totals = read.object(json["totals"]);
  return {
    /** Of the company. */
    name: read.text(read.object(json["account"])["name"]) ?? S.cmYourCompany,
    /** The most days that the plan allows; -1 for no cap. */
    cap: read.whole(policy["cap"]) ?? FOREVER,
    /** Undefined where the plan's default applies. */
    companyDays: read.whole(policy["companyDays"]),
    effective: EffectiveRetention.fromJson(read.object(policy["effective"])),
    presets: read.list(json["presets"]).flatMap((days) => read.whole(days) ?? []),
    devices: read.listIn(json, "devices").map(read.object).map(readDevice),
    jobs: read.list(json["jobs"]).map(read.object).map(DataJob.fromJson),
    ...readSize(totals),
    /** How many devices have been measured. */
    measured: read.whole(totals["measured"]) ?? 0,
    canEdit: json["canEdit"] === true,
    canDeleteAll: json["canDeleteAll"] === true,
    /** Old readings are removed automatically. */
    sweepEnabled: json["sweepEnabled"] === true,
  };
};

export const DataOverview = {
  fromJson: readDataOverview,
  /** The periods that may be offered. */
  choices: ({ presets, cap }: Pick<DataOverview, "presets" | "cap">) =>
    cap === FOREVER ? [...presets, FOREVER] : presets.filter((days) => days <= cap),
};
