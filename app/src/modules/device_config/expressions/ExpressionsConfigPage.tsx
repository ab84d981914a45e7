/*
 * Shows the device's expressions as folding cards, each with a formula, a target and the latest
 * result. The form holds both the slots being edited and the state before the edits. A card takes
 * its fields from the first, but whether to show a result depends on the second.
 */
import ExpressionIcon from "~icons/material-symbols/functions-rounded";
import { Ks, KsStatusPill } from "@/config/themes";
import { S } from "@/generated/S";
import { CfgCode } from "../fields/CfgCode";
import { CfgNumber, CfgSelect } from "../fields/fields";
import { FoldingCard } from "../fields/FoldingCard";
import type { Slot } from "../fields/Settings";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgDouble, cfgInt, cfgOn, cfgStr } from "../frame/values";
import { expressionSettings } from "./expressionSettings";

export function ExpressionsConfigPage() {
  // `done` replaces the message after a save; it stands after the spread, so it also wins over a
  // `done` in the settings.
  const form = useConfigForm({ of: "expressions", ...expressionSettings, done: S.dcSavedLive });
  return (
    <SlotsScaffold
      form={form}
      title={S.dhbExpressions}
      hint={S.dxpHint}
      none={{ icon: ExpressionIcon, text: S.dxpNone }}
    >
      {(slot) => <ExpressionCard slot={slot} isRunning={cfgOn(form.before?.[slot.at]?.["enable"])} />}
    </SlotsScaffold>
  );
}

/**
 * `isRunning` is the `enable` from before the edits, looked up by `slot.at`, while `enable` in
 * `slot.values` follows the switch at once.
 */
function ExpressionCard({ slot, isRunning }: { slot: Slot; isRunning: boolean }) {
  const { enable, formula, ok, value, target } = slot.values;
  // A value of 3 shows as "3.000". When `ok` is off, the error pill takes its place and the value
  // isn't shown.
  const result = cfgOn(ok) ? (
    <KsStatusPill label={cfgDouble(value).toFixed(3)} color={Ks.palette.violet} />
  ) : (
    <KsStatusPill label={S.dxpError} color={Ks.palette.danger} />
  );
  // The formula moves into the subtitle only while the expression is off and not blank. The
  // channel field needs a `target` above 0, so it is absent for the first option.
  return (
    <FoldingCard
      of={slot}
      icon={ExpressionIcon}
      color={Ks.palette.violet}
      title={`e${slot.number}`}
      subtitle={!cfgOn(enable) && cfgStr(formula) !== "" && <bdi dir="ltr">{cfgStr(formula)}</bdi>}
      // The device works out only what is on there, so one that is switched on here has neither result nor error yet.
      trailing={isRunning && result}
    >
      <CfgCode
        of={slot}
        name="formula"
        label={S.dxpFormula}
        placeholder="(s1 - s2) > 5 && f2 == 0"
        maxLength={95}
      />
      <CfgSelect
        of={slot}
        name="target"
        label={S.dxpTarget}
        options={[S.dxpNoTarget, S.dxpFlag, S.dxpDac, S.dxpOutput]}
      />
      {cfgInt(target) > 0 && (
        <CfgNumber of={slot} name="target_idx" label={S.difChannel} otherwise={0} placeholder="#" />
      )}
    </FoldingCard>
  );
}
