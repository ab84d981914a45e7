/*
 * Lists the networks that the device sees, with signal, lock and a hint for a weak one, and hands
 * the tapped one to `chooseNetwork`. Refreshing goes through `flow.connect`.
 */
import LockIcon from "~icons/material-symbols/lock-outline";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import WifiIcon from "~icons/material-symbols/wifi-rounded";
import { KsButton, KsGroup, KsRow } from "@/config/themes";
import { S } from "@/generated/S";
import type { SetUpFlow } from "../flow/SetUpFlow";
import { Guide } from "../Guide";
import type { WifiNetwork } from "../protocol/wifiScan";
import { signalIcon } from "../signalIcon";
import { chooseNetwork } from "./chooseNetwork";

interface Props {
  name: string;
  /**
   * Names serve as row keys, so each may occur once; `scanNetworks` sees to that and puts the
   * strongest first.
   */
  networks: readonly WifiNetwork[];
  flow: SetUpFlow;
}

/**
 * The hint starts below the limit of the lowest icon: -82 shows one bar without it, -90 one bar
 * with it.
 */
export const NetworksStep = ({ name, networks, flow }: Props) => (
  <Guide icon={WifiIcon} text={S.wifiHelpMessage(name)}>
    <KsGroup>
      {networks.map((network) => (
        <KsRow
          key={network.name}
          icon={signalIcon(network.rssi)}
          title={network.name}
          subtitle={network.rssi < -85 ? S.dwWeakSignal : undefined}
          trailing={!network.isOpen && <LockIcon aria-label={S.password} />}
          opens
          onTap={() => void chooseNetwork(flow, network)}
        />
      ))}
    </KsGroup>
    <KsButton look="text" icon={RefreshIcon} onClick={() => flow.connect()}>
      {S.refresh}
    </KsButton>
  </Guide>
);
