import { S } from "@/generated/S";
import { catalogRoleName } from "@/utils/services/brand/catalogWords";
import { Person } from "../people/Person";
import type { FeatureCatalog, FeatureDef, RolePreset } from "./FeatureCatalog";

type Keys = ReadonlySet<string>;

/** One thing that an administrator changes. */
export type GrantEdit = (granted: Keys) => Keys;

export const roleName = ({ id, name }: RolePreset) => catalogRoleName(id) ?? name;

const inPlan = (features: Iterable<string>, ceiling: Keys): Keys =>
  new Set([...features].filter((key) => ceiling.has(key)));

export const sameKeys = (one: Keys, other: Keys) =>
  one.size === other.size && [...one].every((key) => other.has(key));

/** The presets, each cut down to what the plan includes. */
export const presetsInPlan = (catalog: FeatureCatalog | undefined, ceiling: Keys): RolePreset[] =>
  (catalog?.roles ?? []).map((preset) => ({ ...preset, features: inPlan(preset.features, ceiling) }));

/** What the plan includes, group by group in the catalogue's order. */
export const groupsInPlan = (catalog: FeatureCatalog, ceiling: Keys): [string, FeatureDef[]][] => {
  const offered = catalog.features.filter(({ key }) => ceiling.has(key));
  const groups = new Set(offered.map(({ group }) => group));
  return [...groups].map((group) => [group, offered.filter((feature) => feature.group === group)]);
};

/** What is switched on at first. A person without any features starts from the basic preset. */
export const startingGrant = (person: Person, catalog: FeatureCatalog, ceiling: Keys): Keys => {
  const own = inPlan(person.features, ceiling);
  if (person.hasGrant || own.size > 0) return own;
  return presetsInPlan(catalog, ceiling).find(({ id }) => id === "basic")?.features ?? own;
};

export const accessSummary = (person: Person, catalog: FeatureCatalog | undefined, ceiling: Keys) => {
  if (Person.isOwner(person)) return S.cpEverything;
  if (!person.hasGrant) return S.cpDefault;
  const own = inPlan(person.features, ceiling);
  const preset = presetsInPlan(catalog, ceiling).find(({ features }) => sameKeys(features, own));
  return preset ? roleName(preset) : S.cpCustom(own.size);
};
