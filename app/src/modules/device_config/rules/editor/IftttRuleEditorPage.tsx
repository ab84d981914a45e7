import { useParams } from "react-router";
import RuleIcon from "~icons/material-symbols/account-tree-outline-rounded";
import { S } from "@/generated/S";
import { ConfigCard } from "../../fields/ConfigCard";
import { CfgNumber, CfgSelect } from "../../fields/fields";
import { settingsOf, within, type Settings } from "../../fields/Settings";
import { ConfigScaffold } from "../../frame/ConfigScaffold";
import { cfgInt } from "../../frame/values";
import { ItemSection } from "./ItemSection";
import { ruleSections } from "./ruleSections";
import { useRuleEditor } from "./useRuleEditor";

export function IftttRuleEditorPage() {
  const slot = cfgInt(useParams()["slot"]);
  const form = useRuleEditor(slot);
  return (
    <ConfigScaffold form={form} title={S.difRuleTitle(slot)} saveLabel={S.difSaveRule}>
      {(rule) => (
        <>
          <RuleSettings rule={settingsOf(rule.settings, within(form.change, "settings"))} />
          {ruleSections(rule).map(({ list, ...section }) => (
            <ItemSection
              key={list}
              {...section}
              items={rule[list]}
              sources={rule.sources}
              onChange={within(form.change, list)}
            />
          ))}
        </>
      )}
    </ConfigScaffold>
  );
}

const RuleSettings = ({ rule }: { rule: Settings }) => (
  <ConfigCard of={rule} icon={RuleIcon} title={S.difRuleCard} named={19} switched={{ label: S.difOn }}>
    <CfgSelect of={rule} name="relation" label={S.difRelation} options={[S.difAnyOr, S.difAllAnd]} />
    <CfgSelect of={rule} name="scenario_mode" label={S.difFire} options={[S.difOnChange, S.difContinuous]} />
    <CfgNumber of={rule} name="cooldown_s" label={S.difCooldown} otherwise={0} min={0} />
  </ConfigCard>
);
