/*
 * Shows what a device reports about its own equipment, and offers links that match it. The
 * capabilities are loaded by device id and handed to two parts: one words the equipment as pills
 * with a line for serial number and firmware, the other turns single flags into rows that lead to
 * pages or open the pairing sheet. The first part is there for whoever sees the card, the second
 * only for viewers who may control. A null answer, from a device that doesn't say what it can do,
 * leaves the card out.
 */
import ZigbeeIcon from "~icons/material-symbols/hub-outline-rounded";
import LocationIcon from "~icons/material-symbols/location-on-outline-rounded";
import NfcIcon from "~icons/material-symbols/nfc-rounded";
import MatterIcon from "~icons/material-symbols/qr-code-2-rounded";
import RemoteIcon from "~icons/material-symbols/settings-remote-outline-rounded";
import { Ks, KsGroup, KsRow, KsStatusPill } from "@/config/themes";
import { useViewer, whoMayControl, whoMayOpen } from "@/core/navigation/access";
import { S } from "@/generated/S";
import { showMatterPairingSheet } from "@/modules/matter/MatterPairingSheet";
import { navigateTo } from "@/utils/appRouter";
import { pathTo } from "@/utils/paths";
import { Loaded } from "@/widgets/page/Loaded";
import type { DeviceCapabilities } from "../DeviceCapabilities";
import { useCapabilities } from "../deviceQueries";
import { capabilityWords, makeText } from "./capabilityWording";
import styles from "./DeviceCapabilitiesCard.module.css";

/** What a device can do, with links to use it. Renders nothing for a device that doesn't report it. */
export const DeviceCapabilitiesCard = ({ deviceId, name }: { deviceId: string; name: string }) => {
  // Asked here and not in the function given to Loaded: a hook has to run on each render, and that
  // function has nothing to draw before there is data.
  const mayControl = whoMayControl(useViewer());
  return (
    <Loaded small load={useCapabilities(deviceId)} failedTitle={S.capTitle} skeleton={null}>
      {(can) =>
        can && (
          <KsGroup title={S.capTitle}>
            <Equipment can={can} />
            {mayControl && <Entries id={deviceId} name={name} can={can} />}
          </KsGroup>
        )
      }
    </Loaded>
  );
};

const Equipment = ({ can }: { can: DeviceCapabilities }) => {
  // The words double as React keys below, so two capabilities must not be worded alike.
  const [words, make] = [capabilityWords(can), makeText(can)];
  // Either part is enough. A device that reports only its firmware has no pills but still gets the
  // box; with neither, the condition is false and no empty styled box is left behind.
  return (
    (words.length > 0 || make !== "") && (
      <div className={styles.equipment}>
        {words.map((word) => (
          <KsStatusPill key={word} label={word} color={Ks.palette.accent} />
        ))}
        {make && <p className={styles.make}>{make}</p>}
      </div>
    )
  );
};

const Entries = ({ id, name, can }: { id: string; name: string; can: DeviceCapabilities }) => {
  // The location row needs this as well as the GPS flag, since it leads to the fleet page and not
  // to a page of the device.
  const mayOpenFleet = whoMayOpen("fleet")(useViewer());
  // Decides two rows: the remote page needs it, the NFC page takes it or at least one output. With
  // ir_enable missing and rf_enable true both rows appear. With neither flag and output_num
  // missing, which counts as 0, both stay away.
  const hasRemotes = can.ir_enable === true || can.rf_enable === true;
  return (
    <>
      {can.zigbee && (
        <KsRow
          icon={ZigbeeIcon}
          tint={Ks.palette.warning}
          title={S.capZigbee}
          subtitle={S.capZigbeeSub}
          onTap={() => navigateTo(pathTo("/devices/device/:id/zigbee", { id }))}
        />
      )}
      {can.matter && (
        <KsRow
          icon={MatterIcon}
          tint={Ks.palette.accent}
          title={S.capMatter}
          subtitle={S.capMatterSub}
          onTap={() => void showMatterPairingSheet(id, name)}
        />
      )}
      {(hasRemotes || (can.output_num ?? 0) > 0) && (
        <KsRow
          icon={NfcIcon}
          tint={Ks.palette.teal}
          title={S.capNfc}
          subtitle={S.capNfcSub}
          onTap={() => navigateTo(pathTo("/devices/device/:id/nfc", { id }))}
        />
      )}
      {hasRemotes && (
        <KsRow
          icon={RemoteIcon}
          tint={Ks.palette.violet}
          title={S.capIrRf}
          subtitle={S.capIrRfSub}
          onTap={() => navigateTo(pathTo("/devices/device/:id/remote", { id }))}
        />
      )}
      {can.gps && mayOpenFleet && (
        <KsRow
          icon={LocationIcon}
          tint={Ks.palette.success}
          title={S.capLocation}
          subtitle={S.capLocationSub}
          onTap={() => navigateTo("/fleet")}
        />
      )}
    </>
  );
};
