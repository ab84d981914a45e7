/*
 * Shows an `Advice` as a `Guide` in its `trouble` mood, with a button for each remedy on hand.
 * Advice with settings also runs `onAgain` when the app returns to the foreground, whether or not
 * it has an `again` label; advice without settings waits for a tap.
 */
import { useEffect, useEffectEvent } from "react";
import AddIcon from "~icons/material-symbols/add-rounded";
import SettingsIcon from "~icons/material-symbols/settings-outline-rounded";
import NoBluetoothIcon from "~icons/material-symbols/bluetooth-disabled-rounded";
import NoWifiIcon from "~icons/material-symbols/wifi-off-rounded";
import { KsButton, KsGradientButton } from "@/config/themes";
import { S } from "@/generated/S";
import { onForeground } from "@/platform/foreground";
import type { Advice } from "./advice";
import { Guide } from "./Guide";
import type { Transport } from "./SetUpRequest";

interface Props {
  advice: Advice;
  transport: Transport;
  onAgain: () => void;
  /**
   * Without it, there is no button to add the device.
   */
  onClaim?: (() => Promise<void>) | undefined;
}

export const AdviceGuide = ({ advice, transport, onAgain, onClaim }: Props) => {
  const { title, text, settings, again } = advice;
  // Calls the latest `onAgain` without being a dependency, so a new callback on each render
  // doesn't renew the subscription.
  const comeBack = useEffectEvent(onAgain);
  // A boolean, because `settings` may be a new object each time the advice is worked out.
  const isInSettings = settings !== undefined;
  // People who come back may have solved the problem there.
  useEffect(() => (isInSettings ? onForeground(() => comeBack()) : undefined), [isInSettings]);
  return (
    <Guide icon={transport === "ble" ? NoBluetoothIcon : NoWifiIcon} mood="trouble" title={title} text={text}>
      {again && <KsGradientButton label={again} onPressed={onAgain} />}
      {settings && (
        <KsButton look="outlined" icon={SettingsIcon} onClick={settings.open}>
          {settings.label}
        </KsButton>
      )}
      {onClaim && (
        <KsButton look="text" icon={AddIcon} onClick={onClaim}>
          {S.claimLabelAdd}
        </KsButton>
      )}
    </Guide>
  );
};
