/*
 * Draws the settings form for the controller's "tuya" section as two cards over one shared draft.
 * useConfigForm reads and writes it through tuyaSettings, ConfigScaffold hands the loaded values
 * to TuyaCards, and settingsOf ties those values to form.change. A field therefore needs only the
 * name of its key.
 */
import CloudIcon from "~icons/material-symbols/cloud-outline";
import KeyIcon from "~icons/material-symbols/key-outline-rounded";
import BindIcon from "~icons/material-symbols/link-rounded";
import { Ks, KsNote } from "@/config/themes";
import { S } from "@/generated/S";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgSelect, CfgSwitch, CfgText } from "../fields/fields";
import { settingsOf, type Settings } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgStr } from "../frame/values";
import { tuyaSettings, usualRegion } from "./tuyaSettings";

/**
 * A function, so the labels are read from S at each render and not once on import. They carry no
 * codes of their own while region is saved as an integer, so check how CfgSelect numbers them
 * before changing the order.
 */
const regions = () => [
  S.dinChina,
  S.dinEurope,
  S.dinAmericaEast,
  S.dinAmericaWest,
  S.dinIndia,
  S.dinEuropeWest,
  S.dinSingapore,
];

export function TuyaConfigPage() {
  const form = useConfigForm({ of: "tuya", ...tuyaSettings });
  return (
    <ConfigScaffold form={form} title={S.dinTuyaTitle} hint={S.dinTuyaHint}>
      {(values) => <TuyaCards of={settingsOf(values, form.change)} />}
    </ConfigScaffold>
  );
}

function TuyaCards({ of }: { of: Settings }) {
  // Only shown, never saved: write in tuyaSettings doesn't send bind_code. An empty string leaves
  // the note out.
  const bindCode = cfgStr(of.values["bind_code"]);
  return (
    <>
      <ConfigCard title={S.dinConnection} icon={CloudIcon}>
        <CfgSwitch of={of} name="enable" label={S.dinTuyaEnable} />
        <CfgSwitch of={of} name="use_gprs" label={S.dinCellular} />
        <CfgSelect of={of} name="region" label={S.dinRegion} options={regions()} otherwise={usualRegion} />
      </ConfigCard>
      <ConfigCard title={S.dinCredentials} icon={KeyIcon} color={Ks.palette.warning}>
        <CfgText exact of={of} name="product_id" label={S.dinProductId} />
        <CfgText exact of={of} name="device_id" label={S.dinDeviceId} />
        <CfgText of={of} name="device_secret" label={S.dinDeviceSecret} type="password" />
        {bindCode && (
          <KsNote boxed icon={BindIcon} color={Ks.palette.accent} text={S.dinBindCode(bindCode)} />
        )}
      </ConfigCard>
    </>
  );
}
