import SettingsIcon from "~icons/material-symbols/settings-outline-rounded";
import NoBluetoothIcon from "~icons/material-symbols/bluetooth-disabled-rounded";
import NoWifiIcon from "~icons/material-symbols/wifi-off-rounded";
import { KsButton, KsGradientButton } from "@/config/themes";
import type { Advice } from "./advice";
import { Guide } from "./Guide";
import type { Transport } from "./SetUpRequest";

interface Props {
  advice: Advice;
  transport: Transport;
  onAgain: () => void;
}

export const AdviceGuide = ({ advice: { title, text, settings, again }, transport, onAgain }: Props) => (
  <Guide icon={transport === "ble" ? NoBluetoothIcon : NoWifiIcon} mood="trouble" title={title} text={text}>
    {again && <KsGradientButton label={again} onPressed={onAgain} />}
    {settings && (
      <KsButton look="outlined" icon={SettingsIcon} onClick={settings.open}>
        {settings.label}
      </KsButton>
    )}
  </Guide>
);
