/*
 * Edits the settings of the Loxone link on a single card. There is one object here and no list, so
 * `settingsOf` binds the fields straight to the form's draft, and `loxoneSettings` converts it
 * when reading and writing.
 */
import BuildingIcon from "~icons/material-symbols/home-work-outline-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard, ConfigDivider } from "../fields/ConfigCard";
import { CfgAddress, CfgPort, CfgSwitch, CfgText } from "../fields/fields";
import { settingsOf, type Settings } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { loxoneSettings } from "./loxoneSettings";

export function LoxoneConfigPage() {
  const form = useConfigForm({ of: "loxone", ...loxoneSettings });
  return (
    <ConfigScaffold form={form} title="Loxone" hint={S.dinLoxoneHint}>
      {(values) => <MiniserverCard of={settingsOf(values, form.change)} />}
    </ConfigScaffold>
  );
}

/**
 * Each `name` is a key of the draft and has to match one that `loxoneSettings` writes, since other
 * keys aren't sent back. The delimiter is marked `exact` because spaces count in it: a single " "
 * is a valid value and must not be trimmed away.
 */
const MiniserverCard = ({ of }: { of: Settings }) => (
  <ConfigCard title={S.dinMiniserverLink} icon={BuildingIcon} color={Ks.palette.success}>
    <CfgSwitch of={of} name="loxone_server_enable" label={S.dinServer} />
    <CfgSwitch of={of} name="loxone_client_enable" label={S.dinClient} />
    <ConfigDivider />
    <CfgAddress of={of} name="loxone_address" label={S.dinMiniserverAddress} placeholder="192.168.1.77" />
    <CfgPort of={of} name="loxone_port" label={S.dinMiniserverPort} />
    <CfgPort of={of} name="local_port" label={S.dinLocalPort} />
    <CfgText exact of={of} name="delimiter" label={S.dinDelimiter} maxLength={4} size={6} />
  </ConfigCard>
);
