/*
 * Draws the preset chips, a count of the plan's features and one group of switches per feature
 * group. It keeps no state: chosen says what is on, and each tap hands onChange a function that
 * makes the new set from the granted one. Presets and groups are first cut to the ceiling, so
 * nothing outside the plan is offered. Without onChange the chips are disabled and the switches
 * get no handler.
 */
import { KsChip, KsChipRow, KsGroup, KsNote, KsSectionHeader, KsSwitchTile } from "@/config/themes";
import { S } from "@/generated/S";
import { catalogFeature, catalogGroup } from "@/utils/services/brand/catalogWords";
import type { FeatureCatalog } from "./FeatureCatalog";
import { groupsInPlan, presetsInPlan, roleName, sameKeys, type GrantEdit } from "./grants";

interface Props {
  catalog: FeatureCatalog;
  ceiling: ReadonlySet<string>;
  chosen: ReadonlySet<string>;
  /** Without it nothing can be changed. */
  onChange: ((edit: GrantEdit) => void) | undefined;
}

/** A switch for each feature of the plan, under the presets that set them all at once. */
export const FeatureChoice = ({ catalog, ceiling, chosen, onChange }: Props) => {
  // A preset with no feature inside the plan is left out, as tapping it would switch everything
  // off. With a ceiling of a and b, a preset of only x becomes empty and gets no chip.
  const presets = presetsInPlan(catalog, ceiling).filter(({ features }) => features.size > 0);
  const groups = groupsInPlan(catalog, ceiling);
  // Builds an edit instead of a finished set, so it applies to whatever is granted when the form
  // runs it. From a and b, switching b off gives a, and switching c on gives a, b and c. The set
  // passed in is left unchanged.
  const turned =
    (key: string, on: boolean): GrantEdit =>
    (granted) =>
      new Set(on ? [...granted, key] : [...granted].filter((other) => other !== key));

  return (
    <>
      {presets.length > 0 && (
        <div>
          <KsSectionHeader title={S.cpStartFrom} />
          <KsChipRow label={S.cpStartFrom} wrap>
            {presets.map((preset) => (
              <KsChip
                key={preset.id}
                check={false}
                selected={sameKeys(preset.features, chosen)}
                disabled={!onChange}
                onTap={() => onChange?.(() => preset.features)}
              >
                {roleName(preset)}
              </KsChip>
            ))}
          </KsChipRow>
        </div>
      )}
      <KsNote text={S.cpPlanFeatures(groups.flatMap(([, features]) => features).length)} />
      {groups.map(([group, features]) => (
        <KsGroup key={group} title={catalogGroup(group) ?? group}>
          {features.map(({ key, label, desc }) => (
            <KsSwitchTile
              key={key}
              dense
              title={catalogFeature(key) ?? label}
              subtitle={desc}
              value={chosen.has(key)}
              onChanged={onChange && ((on) => onChange(turned(key, on)))}
            />
          ))}
        </KsGroup>
      ))}
    </>
  );
};
