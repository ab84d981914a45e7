/*
 * Lists the new devices that a search by Bluetooth or for hotspots has found, and opens the set-up
 * of the one that is tapped. `useNearby` supplies the state of the search and the devices; these
 * two decide whether the list, a waiting message or advice is shown. Keys from a label scanned
 * earlier travel along into the request. The landing page gives each transport its own `key`, so
 * changing tabs mounts this anew instead of carrying one search over to the other.
 */
import BluetoothIcon from "~icons/material-symbols/bluetooth-rounded";
import WebIcon from "~icons/material-symbols/language";
import RefreshIcon from "~icons/material-symbols/refresh-rounded";
import SettingsIcon from "~icons/material-symbols/settings-outline-rounded";
import HotspotIcon from "~icons/material-symbols/wifi-tethering-rounded";
import { Ks, KsButton, KsGroup, KsRow } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { isPhone } from "@/platform/phone";
import { openPhoneSettings } from "@/platform/systemSettings";
import { openOutside } from "@/utils/openOutside";
import { searchAdvice } from "../advice";
import { AdviceGuide } from "../AdviceGuide";
import { claimedNow } from "../claim/claim";
import { deviceAddress } from "../flow/connectors";
import { Guide } from "../Guide";
import styles from "../Guide.module.css";
import { openSetUp } from "../setUpDevice";
import type { ClaimKeys, Transport } from "../SetUpRequest";
import { signalIcon } from "../signalIcon";
import { useNearby } from "./useNearby";

interface Props {
  transport: Transport;
  /** From a label that was scanned before its device was online. */
  keys: ClaimKeys | undefined;
}

/**
 * Used when no label was scanned, and also when the scanned one has served its purpose.
 */
const unknown = { deviceName: "", deviceSecretKey: "" };

/** The new devices that the phone finds by Bluetooth or Wi-Fi. */
export const NearbyTab = ({ transport, keys = unknown }: Props) => {
  // Lets `setUp` tell whether the scanned label's device has been claimed in the meantime.
  const claimed = claimedNow(useServices());
  const { search, devices, lookAgain } = useNearby(transport);
  const isBle = transport === "ble";
  const icon = isBle ? BluetoothIcon : HotspotIcon;
  // The scanned keys go with whichever device is tapped, since a found name doesn't tell which
  // label it belongs to. Once their device is claimed they are dropped, or the next device would
  // be set up with the keys of another. `isNearby` makes the flow skip the step in which people
  // join the hotspot themselves.
  const setUp = (name: string) =>
    openSetUp({
      request: {
        ...(claimed.has(keys.deviceName) ? unknown : keys),
        transport,
        name,
        isNearby: true,
        pop: "",
      },
    });

  // Found devices take precedence over the state of the search: with one device found and the
  // search still going, the list is shown and its button is busy. Advice appears only when the
  // search is over and has found nothing.
  return (
    <>
      {devices.length > 0 ? (
        <Guide
          icon={icon}
          mood={search === "looking" ? "busy" : "calm"}
          title={S.pvFound(devices.length)}
          text={isBle ? S.pvTapConnect : `${S.pvTapConnect}\n${S.pvAllowPrompt}`}
        >
          <KsGroup>
            {devices.map(({ name, rssi }) => (
              <KsRow
                key={name}
                icon={isBle ? BluetoothIcon : signalIcon(rssi)}
                title={name}
                subtitle={S.pvTapToSetUp}
                onTap={() => setUp(name)}
              />
            ))}
          </KsGroup>
          <KsButton look="text" icon={RefreshIcon} busy={search === "looking"} onClick={lookAgain}>
            {search === "looking" ? S.pvScanning : S.pvReload}
          </KsButton>
        </Guide>
      ) : search === "looking" ? (
        <Guide
          icon={icon}
          mood="busy"
          title={isBle ? S.pvBleLooking : S.pvHotspotsLooking}
          text={isBle ? S.bleHelpMessage : undefined}
        />
      ) : (
        <AdviceGuide advice={searchAdvice(search, transport)} transport={transport} onAgain={lookAgain} />
      )}
      {/* Later, because it would move down as a device is found. */}
      {!isBle && search !== "looking" && <ByHand />}
    </>
  );
};

/** On its hotspot a device can also be set up without this app. */
const ByHand = () => (
  <div className={styles.guide}>
    <KsGroup title={S.pvByHand}>
      {isPhone && (
        <KsRow
          icon={SettingsIcon}
          tint={Ks.palette.teal}
          title={S.pvWifiSettings}
          onTap={() => void openPhoneSettings("Wifi")}
        />
      )}
      <KsRow
        icon={WebIcon}
        tint={Ks.palette.teal}
        title={S.pvWeb}
        subtitle={S.pvWebHelp}
        onTap={() => void openOutside(deviceAddress)}
      />
    </KsGroup>
  </div>
);
