/*
 * Draws the cards for two MQTT connections, one to Home Assistant and one to a broker of the
 * user's own. Both work on the same settings object, and only the key prefix keeps their
 * addresses, ports and logins apart.
 */
import BrokerIcon from "~icons/material-symbols/dns-outline";
import HomeIcon from "~icons/material-symbols/home-outline-rounded";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { CfgAddress, CfgPort, CfgSwitch, CfgText } from "../fields/fields";
import type { Settings } from "../fields/Settings";
import { ProtocolCard } from "./ProtocolCard";

/**
 * The texts and the port are also listed in protocolSettings, which brings them to one type before
 * a save. The discovery switch is in neither list, so its value is sent as it stands in the draft.
 */
export const HomeAssistantCard = ({ of }: { of: Settings }) => (
  <ProtocolCard
    of={of}
    name="home_assistant_mqtt_enable"
    label={S.dprHaEnable}
    title="Home Assistant"
    icon={HomeIcon}
    color={Ks.palette.teal}
  >
    <CfgSwitch
      of={of}
      name="home_assistant_mqtt_auto_discovery"
      label={S.dprDiscovery}
      hint={S.dprDiscoveryHint}
    />
    <CfgText of={of} name="home_assistant_mqtt_device_name" label={S.dvDeviceName} />
    <CfgAddress of={of} name="home_assistant_mqtt_address" label={S.dcBrokerAddress} />
    <CfgPort of={of} name="home_assistant_mqtt_port" label={S.dcPort} />
    <CfgText exact of={of} name="home_assistant_mqtt_username" label={S.dcUsername} />
    <CfgText of={of} name="home_assistant_mqtt_password" label={S.password} type="password" />
  </ProtocolCard>
);

/**
 * These keys start with a bare mqtt_, so a name copied from the card above without dropping
 * home_assistant_ would change the other connection.
 */
export const CustomMqttCard = ({ of }: { of: Settings }) => (
  <ProtocolCard
    of={of}
    name="mqtt_enable"
    label={S.dprCustomEnable}
    title={S.dprCustomMqtt}
    icon={BrokerIcon}
    color={Ks.palette.violet}
  >
    <CfgAddress of={of} name="mqtt_address" label={S.dcBrokerAddress} />
    <CfgPort of={of} name="mqtt_port" label={S.dcPort} />
    <CfgText exact of={of} name="mqtt_client_id" label={S.dprClientId} />
    <CfgText exact of={of} name="mqtt_username" label={S.dcUsername} />
    <CfgText of={of} name="mqtt_password" label={S.password} type="password" />
  </ProtocolCard>
);
