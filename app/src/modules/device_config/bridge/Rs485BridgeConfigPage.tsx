/*
 * Shows how a device's RS485 bridge is doing and lets people edit its port, baud rate and framing.
 * Status and settings arrive in one object: `bridgeSettings` reads it, the form holds it, and both
 * cards draw on it.
 */
import EthernetIcon from "~icons/material-symbols/settings-ethernet-rounded";
import TrafficIcon from "~icons/material-symbols/swap-horiz-rounded";
import { Ks, KsParts } from "@/config/themes";
import { S } from "@/generated/S";
import { baudRates } from "../fields/baudRates";
import { ConfigCard } from "../fields/ConfigCard";
import { CfgPort, CfgSelect } from "../fields/fields";
import { settingsOf, type Settings } from "../fields/Settings";
import { ConfigScaffold } from "../frame/ConfigScaffold";
import { useConfigForm } from "../frame/useConfigForm";
import { cfgOn } from "../frame/values";
import { bridgeSettings, bridgeStatus, usualBaudRate, usualPort } from "./bridgeSettings";

export function Rs485BridgeConfigPage() {
  const form = useConfigForm({ of: "bridge", ...bridgeSettings });
  return (
    <ConfigScaffold form={form} title={S.dinBridgeTitle} hint={S.dinBridgeHint}>
      {(values) => <BridgeCards of={settingsOf(values, form.change)} />}
    </ConfigScaffold>
  );
}

/**
 * The status card has no `of`, since it only displays. It is left out while the object has no
 * keys, as it would otherwise report a stopped bridge that nobody has heard from. The port and
 * baud rate fields share their defaults with `bridgeSettings.write`, so that what is shown and
 * what is sent can't drift apart.
 */
function BridgeCards({ of }: { of: Settings }) {
  const color = cfgOn(of.values["running"]) ? Ks.palette.success : "var(--ks-text-lo)";
  return (
    <>
      {Object.keys(of.values).length > 0 && (
        <ConfigCard
          title={S.dinStatus}
          subtitle={
            <span style={{ display: "block", color: Ks.ink(color), textWrap: "balance" }}>
              <KsParts text={bridgeStatus(of.values)} />
            </span>
          }
          icon={TrafficIcon}
          color={color}
        />
      )}
      <ConfigCard of={of} title={S.dinBridge} icon={EthernetIcon} switched={{ label: S.dinBridgeEnable }}>
        <CfgPort of={of} name="port" label={S.dinTcpPort} otherwise={usualPort} />
        <CfgSelect of={of} name="baud_rate" label={S.dcBaud} options={baudRates} otherwise={usualBaudRate} />
        <CfgSelect of={of} name="serial_config" label={S.dinFraming} options={["8N1", "8E1", "8O1"]} />
      </ConfigCard>
    </>
  );
}
