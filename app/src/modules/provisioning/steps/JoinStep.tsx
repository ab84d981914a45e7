/*
 * Guides people through joining the device's hotspot by hand: a list of three steps, a shortcut to
 * the phone's Wi-Fi settings and a button to go on.
 */
import SettingsIcon from "~icons/material-symbols/settings-outline-rounded";
import HotspotIcon from "~icons/material-symbols/wifi-tethering-rounded";
import { KsButton, KsGradientButton } from "@/config/themes";
import { S } from "@/generated/S";
import { openPhoneSettings } from "@/platform/systemSettings";
import { Guide } from "../Guide";
import { Checklist } from "./Checklist";

/**
 * The items have no state, so they keep their numbers 1 to 3. `onReady` runs on the tap alone,
 * whatever network the phone is in.
 */
export const JoinStep = ({ name, onReady }: { name: string; onReady: () => void }) => (
  <Guide icon={HotspotIcon} text={S.pleaseFollowTheNextStepsToConnectYourPhoneTo}>
    <Checklist
      items={[
        { text: S.openWifiSettings },
        { text: S.connectToWifiSimilarToWifiname(name) },
        { text: S.pvTapReady(S.ready) },
      ]}
    />
    <KsButton look="outlined" icon={SettingsIcon} onClick={() => openPhoneSettings("Wifi")}>
      {S.openWifiSettings}
    </KsButton>
    <KsGradientButton label={S.ready} onPressed={onReady} />
  </Guide>
);
