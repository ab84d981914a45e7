/*
 * Edits one rule of a device, in the slot that the address names. useRuleEditor loads the rule and
 * the device's sources as one draft, of which the settings card and the three item sections each
 * show a part. They keep no copy of it: a change goes back through form.change as a function from
 * the old draft to the new one.
 */
import { useParams } from "react-router";
import RuleIcon from "~icons/material-symbols/account-tree-outline-rounded";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import { useSteady } from "@/utils/useSteady";
import { ConfigCard } from "../../fields/ConfigCard";
import { CfgNumber, CfgSelect, CfgSwitch } from "../../fields/fields";
import { settingsOf, within } from "../../fields/Settings";
import { ConfigScaffold } from "../../frame/ConfigScaffold";
import { cfgInt } from "../../frame/values";
import { ItemSection } from "./ItemSection";
import { ruleSections } from "./ruleSections";
import { useRuleEditor, type ChangeRule, type RuleDraft } from "./useRuleEditor";

export function IftttRuleEditorPage() {
  const slot = cfgInt(useParams()["slot"]);
  const form = useRuleEditor(slot);
  // The memoized components below take this as a prop. A function that is new at each render would
  // make them draw again every time.
  const change = useSteady(form.change);
  return (
    <ConfigScaffold form={form} title={S.difRuleTitle(slot)} saveLabel={S.difSaveRule}>
      {(rule) => (
        <>
          <RuleSettings values={rule.settings} change={change} />
          {ruleSections(rule).map((section) => (
            <ItemSection
              key={section.list}
              {...section}
              items={rule[section.list]}
              sources={rule.sources}
              change={change}
            />
          ))}
        </>
      )}
    </ConfigScaffold>
  );
}

interface Props {
  values: RuleDraft["settings"];
  change: ChangeRule;
}

/**
 * Takes the settings alone and not the whole draft, so that it needn't draw again when only an
 * item has changed. `within` narrows the change to the same member, which keeps these fields away
 * from the item lists and the sources.
 */
const RuleSettings = memo(function RuleSettings({ values, change }: Props) {
  const rule = settingsOf(values, within(change, "settings"));
  return (
    <ConfigCard of={rule} icon={RuleIcon} title={S.difRuleCard} named={19}>
      <CfgSwitch of={rule} name="enable" label={S.difOn} />
      <CfgSelect of={rule} name="relation" label={S.difRelation} options={[S.difAnyOr, S.difAllAnd]} />
      <CfgSelect
        of={rule}
        name="scenario_mode"
        label={S.difFire}
        options={[S.difOnChange, S.difContinuous]}
      />
      <CfgNumber of={rule} name="cooldown_s" label={S.difCooldown} otherwise={0} min={0} />
    </ConfigCard>
  );
});
