/*
 * Shows the favourite devices as cards that can be operated directly, and lets people change which
 * devices these are. `useQuickControls` supplies two things: a load with the favourites, which
 * `KsPage` turns into a skeleton, an empty state or cards, and the wider list of devices that the
 * picker offers. If the cards come from what the phone remembers, a small failure note with a
 * retry stands above them.
 */
import BoltIcon from "~icons/material-symbols/bolt-rounded";
import StarIcon from "~icons/material-symbols/star-outline-rounded";
import { Ks, KsCard, KsEmptyState, KsIconButton, KsSkeletonList } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { S } from "@/generated/S";
import { DeviceControlPanel } from "@/modules/device/DeviceControlPanel";
import { SharedHomes } from "@/modules/homes/sharing/SharedHomes";
import { navigateTo } from "@/utils/appRouter";
import { KsPage } from "@/widgets/page/KsPage";
import { LoadFailed } from "@/widgets/page/LoadFailed";
import { NowPill } from "@/widgets/NowPill";
import { pickFavourites } from "./pickFavourites";
import styles from "./QuickControlsPage.module.css";
import { useQuickControls, type QuickDevice } from "./useQuickControls";

const addDevice = () => navigateTo("/provisioningLanding");

/** The favourite devices with their switches. The widget on the home screen follows the same choice. */
export const QuickControlsPage = () => {
  const { favourites } = useServices();
  // `devices` is undefined until some list has arrived. The default lets the picker and the empty
  // state treat that like having no devices.
  const { load, devices = [], isFromPhone } = useQuickControls();
  // Nothing waits for the picker, which brings its own wording for a failed save. A saved choice
  // reaches the page through the favourites store that `useQuickControls` watches, so no reload is
  // needed here.
  const choose = () => void pickFavourites(favourites, devices);
  // A count of 0 is shown only if nothing has failed, because after an error it would claim
  // something unknown. The empty state has two cases: with devices at hand it offers to choose
  // among them, and without any it offers to add one and shows shared homes.
  return (
    <KsPage
      wide
      title={S.qcTitle}
      subtitle={({ length }) => (length > 0 || load.error === undefined ? S.whDevicesCount(length) : "")}
      actions={<KsIconButton icon={StarIcon} label={S.qcChoose} disabled={!load.data} onClick={choose} />}
      load={load}
      skeleton={<KsSkeletonList count={3} />}
      empty={
        <KsEmptyState
          icon={BoltIcon}
          title={S.qcNone}
          message={S.qcNoneBody}
          {...(devices.length > 0
            ? { actionLabel: S.qcChoose, actionIcon: StarIcon, onAction: choose }
            : { actionLabel: S.dvAddDevice, onAction: addDevice, extra: <SharedHomes /> })}
        />
      }
    >
      {(shown) => (
        <>
          {isFromPhone && (
            <LoadFailed small title={S.dvLoadFailed} error={load.error} onRetry={load.reload} />
          )}
          <div className={styles.cards}>
            {shown.map((device) => (
              <DeviceCard key={device.id} device={device} />
            ))}
          </div>
        </>
      )}
    </KsPage>
  );
};

/**
 * An empty name is replaced in the heading alone; the panel still gets the name as it is. A device
 * known just from the local network carries `active: false`, so its pill says offline.
 */
const DeviceCard = ({ device: { id, name, active, capabilities } }: { device: QuickDevice }) => (
  <KsCard padding={14}>
    <DeviceControlPanel
      deviceId={id}
      name={name}
      capabilities={capabilities}
      heading={{
        title: name || S.ctDevice,
        status: (
          <NowPill
            label={active ? S.ddpOnline : S.ddpOffline}
            color={active ? Ks.palette.success : "var(--ks-text-lo)"}
          />
        ),
      }}
    />
  </KsCard>
);
