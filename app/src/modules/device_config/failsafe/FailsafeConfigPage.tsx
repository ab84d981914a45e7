/*
 * Shows the failsafe rules as cards that each read as a sentence: if this connection is down for
 * so long, drive that output to a state. The form reads and writes through `failsafeSettings`, and
 * each field edits one key of its rule. The switch in the head works on `enable`, the default key
 * of `ConfigCard`.
 */
import ShieldIcon from "~icons/material-symbols/shield-outline-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard, ConfigDivider } from "../fields/ConfigCard";
import { CfgNumber, CfgSelect } from "../fields/fields";
import { SlotsScaffold } from "../frame/SlotsScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { failsafeSettings, usualWait } from "./failsafeSettings";

export function FailsafeConfigPage() {
  // The wait field below falls back on the same `usualWait` as these settings, so both agree on
  // 120 seconds.
  const form = useConfigForm({ of: "failsafe", ...failsafeSettings });
  return (
    <SlotsScaffold
      form={form}
      title={S.dhbFailsafe}
      hint={S.dfsHint}
      none={{ icon: ShieldIcon, text: S.dfsNone }}
    >
      {(rule) => (
        <ConfigCard
          of={rule}
          icon={ShieldIcon}
          color={Ks.palette.success}
          title={S.difRule(rule.number)}
          switched
        >
          <CfgSelect of={rule} name="watch" label={S.dfsIf} options={[S.dfsCloud, S.dfsAnyNetwork]} />
          <CfgNumber of={rule} name="timeout_s" min={0} label={S.dfsDownFor} unit="s" otherwise={usualWait} />
          <ConfigDivider />
          <CfgNumber of={rule} name="output" label={S.aeKindOutput} otherwise={0} />
          <CfgSelect of={rule} name="value" label={S.dfsDriveTo} options={[S.lnOff, S.lnOn]} />
        </ConfigCard>
      )}
    </SlotsScaffold>
  );
}
