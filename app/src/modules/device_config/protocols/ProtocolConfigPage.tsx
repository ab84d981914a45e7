/*
 * Shows the protocol settings of a device as one form, with a card for each protocol.
 * useConfigForm gets the read and write of protocolSettings, and ConfigScaffold hands the loaded
 * values to a render function, which joins them with form.change through settingsOf. The cards
 * share that one object, so their fields show and change the same draft, and one save covers them
 * together.
 */
import HttpIcon from "~icons/material-symbols/http-rounded";
import CloudIcon from "~icons/material-symbols/cloud-done-outline-rounded";
import { Ks, KsNote } from "@/config/themes";
import { S } from "@/generated/S";
import { CfgText } from "../fields/fields";
import { settingsOf, type Settings } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { CustomMqttCard, HomeAssistantCard } from "./mqttCards";
import { ProtocolCard } from "./ProtocolCard";
import { protocolSettings } from "./protocolSettings";
import { RawSocketsCard } from "./RawSocketsCard";
import { Rs232Card, Rs485Card } from "./serialCards";

export function ProtocolConfigPage() {
  const form = useConfigForm({ of: "protocols", ...protocolSettings, done: S.dprSaved });
  return (
    <ConfigScaffold form={form} title={S.dprTitle} hint={S.dprHint} offline={S.dprOffline}>
      {(values) => <Protocols of={settingsOf(values, form.change)} />}
    </ConfigScaffold>
  );
}

/**
 * The cloud note tests for exactly 0. If the reply has no kestrin_mqtt_enable, the value is
 * undefined and the note stays away, rather than claiming that the cloud is off.
 */
const Protocols = ({ of }: { of: Settings }) => (
  <>
    <ProtocolCard
      of={of}
      name="kestrin_mqtt_enable"
      label={S.dprCloudEnable}
      title={S.dprCloud}
      subtitle={S.dprCloudHint}
      icon={CloudIcon}
    />
    {of.values["kestrin_mqtt_enable"] === 0 && (
      <KsNote boxed color={Ks.palette.warning} text={S.dprCloudOff} />
    )}
    <HomeAssistantCard of={of} />
    <CustomMqttCard of={of} />
    <ProtocolCard
      of={of}
      name="http_enable"
      label={S.dprHttpEnable}
      title={S.dprHttp}
      icon={HttpIcon}
      color={Ks.palette.success}
    >
      <CfgText of={of} name="http_secret" label={S.dprSecret} type="password" />
    </ProtocolCard>
    <RawSocketsCard of={of} />
    <Rs485Card of={of} />
    <Rs232Card of={of} />
  </>
);
