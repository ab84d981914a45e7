import { isObject, type JsonObject, type User } from "@kestrin/client";
import * as read from "@/utils/read";
import { accessTiers, aiPlans, allAiKeys, pro, viewer, type AccessTier, type AiPlan } from "./presets";

export type Group = "pages" | "dash" | "device" | "deviceSections" | "ai";

/**
 * What a user may see and do, as it is stored under `kestrinPermissions` in their record and enforced by
 * `KestrinPermissions`. Unknown grants are kept.
 */
export type PermissionMap = Readonly<Record<Group, JsonObject>> & {
  /** The presets applied last. They have no effect on the rights. */
  readonly tier?: unknown;
  readonly aiPlan?: unknown;
  readonly expiry?: number | undefined;
  readonly aiLimits?: JsonObject | undefined;
};

/** One change that an administrator makes. */
export type Edit = (map: PermissionMap) => PermissionMap;

const granted = (keys: readonly string[]) => Object.fromEntries(keys.map((key) => [key, true]));

export const noGrants: PermissionMap = { pages: {}, dash: {}, device: {}, deviceSections: {}, ai: {} };

/** The stored map over a viewer's grants. */
export const readPermsRaw = (additionalInfo: unknown): PermissionMap => {
  const stored = read.object(read.object(additionalInfo)["kestrinPermissions"]);
  return {
    tier: stored["tier"],
    expiry: read.decimal(stored["expiry"]),
    pages: { ...granted(viewer.pages), ...read.object(stored["pages"]) },
    dash: { ...granted(viewer.dash), ...read.object(stored["dash"]) },
    device: { ...granted(viewer.device), ...read.object(stored["device"]) },
    deviceSections: read.object(stored["deviceSections"]),
    ai: read.object(stored["ai"]),
    aiPlan: stored["aiPlan"],
    aiLimits: isObject(stored["aiLimits"]) ? stored["aiLimits"] : undefined,
  };
};

export const withoutUnset = (map: PermissionMap): JsonObject =>
  Object.fromEntries(Object.entries(map).filter(([, value]) => value !== null && value !== undefined));

/** Applies a change to the whole record, because the platform accepts nothing less. */
export const editPerms = (user: User, edit: Edit): User => {
  const kestrinPermissions = withoutUnset(edit(readPermsRaw(user.additionalInfo)));
  return { ...user, additionalInfo: { ...user.additionalInfo, kestrinPermissions } };
};

export const permOn = (map: PermissionMap, group: Group, key: string) => map[group][key] === true;

export const withFlag = (map: PermissionMap, group: Group, key: string, on: boolean): PermissionMap => ({
  ...map,
  [group]: { ...map[group], [key]: on },
});

export const aiLimit = ({ aiLimits }: PermissionMap, which: "daily" | "monthly") => {
  const limit = read.decimal(aiLimits?.[which]);
  return limit === undefined ? undefined : Math.trunc(limit);
};

const grantsExactly = (
  map: PermissionMap,
  group: Group,
  known: readonly string[],
  wanted: readonly string[],
) => known.every((key) => permOn(map, group, key) === wanted.includes(key));

/** Undefined for a custom map. Ignores sections and limits. The highest tier lists every grant there is. */
export const detectAccessTier = (map: PermissionMap) =>
  accessTiers.find(
    (tier) =>
      (["pages", "dash", "device"] as const).every((group) =>
        grantsExactly(map, group, pro[group], tier[group]),
      ) && grantsExactly(map, "ai", allAiKeys, tier.ai.features),
  );

/** Undefined for custom AI rights. A limit that isn't set fits any plan. */
export const detectAiPlan = (map: PermissionMap) =>
  aiPlans.find(
    ({ features, daily, monthly }) =>
      grantsExactly(map, "ai", allAiKeys, features) &&
      (aiLimit(map, "daily") ?? daily) === daily &&
      (aiLimit(map, "monthly") ?? monthly) === monthly,
  );

export const applyAiPlan = (
  map: PermissionMap,
  { key, features, daily, monthly }: AiPlan,
): PermissionMap => ({
  ...map,
  ai: Object.fromEntries(allAiKeys.map((feature) => [feature, features.includes(feature)])),
  aiPlan: key,
  aiLimits: { daily, monthly },
});

/** Replaces everything but the expiry. */
export const applyAccessTier = (map: PermissionMap, tier: AccessTier): PermissionMap => ({
  ...applyAiPlan({ ...map, tier: tier.key }, tier.ai),
  pages: granted(tier.pages),
  dash: granted(tier.dash),
  device: granted(tier.device),
  deviceSections: {},
  aiPlan: null,
});
