/*
 * Shows the code slots of one device, infrared or RF, as a grid of cards. The device id comes from
 * the route and the kind from local state; `useRemote` turns the two into the list and the
 * actions, which the cards receive whole. The page frame takes the same list as its load state,
 * and the refresh button reloads it.
 */
import { useState } from "react";
import { useParams } from "react-router";
import RadioIcon from "~icons/material-symbols/sensors-rounded";
import InfraredIcon from "~icons/material-symbols/settings-remote-outline-rounded";
import { KsNote, KsSegmented } from "@/config/themes";
import { S } from "@/generated/S";
import { DeviceRow } from "@/modules/device/DeviceApi";
import { useDeviceRow } from "@/modules/device/deviceQueries";
import { KsPage } from "@/widgets/page/KsPage";
import { RefreshButton } from "@/widgets/page/RefreshButton";
import type { RemoteKind } from "./RemoteApi";
import { SlotCard } from "./SlotCard";
import styles from "./SlotCard.module.css";
import { useRemote } from "./useRemote";

/** The codes that a device has learned from remotes. */
export const IrRfRemotePage = () => {
  const { id = "" } = useParams();
  // Null and undefined differ here: null gives the "not found" title with an empty explanation,
  // while undefined only leaves the device's name out of the heading.
  const device = useDeviceRow(id).data;
  const [kind, setKind] = useState<RemoteKind>("ir");
  // Changing the kind makes the hook load another list. While a slot is learning, the other
  // segment is disabled, so the kind can't change under the running wait.
  const remote = useRemote(id, kind);
  return (
    <KsPage
      title={device ? S.rrTitleFor(DeviceRow.title(device)) : S.rrTitle}
      actions={<RefreshButton disabled={remote.isLoading} onRefresh={remote.slots.reload} />}
      top={
        <KsSegmented
          label={S.capIrRf}
          options={[
            {
              value: "ir",
              label: S.rrInfrared,
              icon: InfraredIcon,
              disabled: remote.isListening && kind !== "ir",
            },
            { value: "rf", label: "RF", icon: RadioIcon, disabled: remote.isListening && kind !== "rf" },
          ]}
          value={kind}
          onChange={setKind}
        />
      }
      load={remote.slots}
      skeleton="grid"
      failedTitle={device === null ? S.ddpNotFound : S.rrUnreachable}
      why={() => (device === null ? "" : S.rrUnreachableBody)}
    >
      {(slots) => (
        <>
          <KsNote text={S.rrHint} />
          <div className={styles.grid}>
            {slots.map((slot) => (
              <SlotCard key={slot.id} {...{ slot, remote }} />
            ))}
          </div>
        </>
      )}
    </KsPage>
  );
};
