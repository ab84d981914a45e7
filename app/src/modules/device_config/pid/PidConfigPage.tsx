/*
 * Shows one card per PID block, with its settings as fields and its current state in the subtitle.
 * The form reads and saves through pidSettings, which lists the number fields as whole or decimal.
 * A new number field needs an entry there as well, and its `decimal` here has to agree with that
 * list.
 */
import PidIcon from "~icons/material-symbols/tune-rounded";
import { Ks, KsFieldRow } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard, ConfigDivider } from "../fields/ConfigCard";
import { CfgNumber, CfgSelect, CfgSwitch } from "../fields/fields";
import type { Slot } from "../fields/Settings";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgDouble, cfgOn } from "../frame/values";
import { pidSettings } from "./pidSettings";

/** The same in every language. */
const gains = { kp: "Kp", ki: "Ki", kd: "Kd" };

export function PidConfigPage() {
  const form = useConfigForm({ of: "pid", ...pidSettings, done: S.dcSavedPid });
  return (
    <SlotsScaffold form={form} title={S.dhbPid} hint={S.dpiHint} none={{ icon: PidIcon, text: S.dpiNone }}>
      {(block) => <PidCard block={block} />}
    </SlotsScaffold>
  );
}

function PidCard({ block }: { block: Slot }) {
  // `pv` and `out` are only displayed on this card and have no field.
  const { enable, pv, out } = block.values;
  // Rounded for display alone: a `pv` of 21.456 and an `out` of 50 read as 21.46 and 50.0.
  const live = S.dpiLive(cfgDouble(pv).toFixed(2), cfgDouble(out).toFixed(1));
  // Spread into each number field of the card, so they share 0 as the fallback. The name is given
  // separately, for the gains from the keys of `gains`.
  const number = { of: block, otherwise: 0 };
  return (
    <ConfigCard
      of={block}
      icon={PidIcon}
      color={Ks.palette.violet}
      title={S.dpiBlock(block.number)}
      subtitle={`${cfgOn(enable) ? S.lnOn : S.lnOff} · ${live}`}
      switched
    >
      <CfgSelect of={block} name="srcKind" label={S.dpiSource} options={[S.dpiSrcExpr, S.dpiSrcAdc]} />
      <CfgNumber {...number} name="srcIdx" label={S.dpiSourceNumber} />
      <CfgNumber {...number} name="outDac" label={S.dpiDacOut} />
      <CfgNumber {...number} name="setpoint" label={S.lbkSetpoint} decimal />
      <ConfigDivider />
      <KsFieldRow least={5}>
        {Object.entries(gains).map(([name, label]) => (
          <CfgNumber key={name} {...number} name={name} label={label} decimal />
        ))}
      </KsFieldRow>
      <KsFieldRow least={5}>
        <CfgNumber {...number} name="outMin" label={S.dpiOutMin} decimal />
        <CfgNumber {...number} name="outMax" label={S.dpiOutMax} decimal />
        <CfgNumber {...number} name="period_s" min={0} label={S.dpiPeriod} />
      </KsFieldRow>
      <CfgSwitch of={block} name="invert" label={S.dpiReverse} />
    </ConfigCard>
  );
}
