/*
 * Lets the user pick a firmware package and a target device, then send the package from the cloud
 * or keep it on the phone. Packages and devices load together, while the page's own state is just
 * the two chosen ids; the objects behind them are looked up again on each render, so a reload
 * brings fresh data. Sending, keeping and the status come from useCloudUpdate, and whatever status
 * it returns goes to StatusCard.
 */
import { useState } from "react";
import KeepIcon from "~icons/material-symbols/download-for-offline-outline-rounded";
import PackageIcon from "~icons/material-symbols/inventory-2-outline-rounded";
import UpdateIcon from "~icons/material-symbols/system-update-alt-rounded";
import { KsButton, KsCard, KsEmptyState, KsGradientButton, KsSelect } from "@/config/themes";
import { together } from "@/core/data/Load";
import { useDevice } from "@/core/data/useDevicesById";
import { useLoad } from "@/core/data/useLoad";
import { useSomeDevices } from "@/core/data/useSomeDevices";
import { S } from "@/generated/S";
import { KsPage } from "@/widgets/page/KsPage";
import { DeviceField } from "@/widgets/pick/DeviceField";
import { OnlinePill } from "@/widgets/NowPill";
import { OtaApi } from "./OtaApi";
import styles from "./OtaPage.module.css";
import { StatusCard } from "./StatusCard";
import { useCloudUpdate } from "./useCloudUpdate";

/** Sends a firmware package of the platform to one device. */
export function OtaPage() {
  // The joined data is a pair in the order of these arguments: index 0 holds the packages, index 1
  // the devices. The reads below depend on it.
  const load = together(
    useLoad({ key: OtaApi.key, load: ({ client }) => OtaApi.packages(client) }),
    useSomeDevices(),
  );
  const [packageId, setPackageId] = useState<string>();
  const [deviceId, setDeviceId] = useState<string>();
  // The list entry serves until useDevice has data. A chosen device that isn't in this list stays
  // undefined until then, which leaves the send button without a handler.
  const listed = load.data?.[1].devices.find(({ id }) => id === deviceId);
  const { data: device = listed } = useDevice(deviceId);
  const { isReady, send, keep, status, stopWatching } = useCloudUpdate(deviceId);
  // The initial choice stays, even when a reload puts another entry first.
  const [firstPackage, firstDevice] = [load.data?.[0][0]?.id, load.data?.[1].devices[0]];
  // Setting state while rendering is fine here because the check for undefined ends it: the next
  // render already has an id. With an empty list nothing is set.
  if (packageId === undefined && firstPackage) setPackageId(firstPackage.id);
  if (deviceId === undefined && firstDevice) setDeviceId(firstDevice.id);

  const refresh = async () => {
    // The reload has to finish before the ids are cleared. Cleared earlier, they would be filled
    // at once with the first entries of the old lists.
    await load.reload();
    setPackageId(undefined);
    setDeviceId(undefined);
  };

  return (
    <KsPage title={S.otaTitle} load={load} onRefresh={refresh} skeleton="form" failedTitle={S.otaLoadFailed}>
      {([packages]) => {
        // No fallback: a deleted package must not be replaced by another one unnoticed.
        const firmware = packages.find(({ id }) => id?.id === packageId);
        if (packages.length === 0) return <KsEmptyState icon={PackageIcon} title={S.otaNoPackages} />;
        // The send button shows as busy until the hook has read the target device.
        return (
          <>
            <KsCard>
              <div className={styles.choice}>
                <KsSelect
                  label={S.otaFwPackage}
                  options={packages.map(({ id, title, version }) => ({
                    value: id?.id ?? "",
                    label: `${title}  v${version}`,
                    icon: PackageIcon,
                  }))}
                  value={packageId}
                  onChange={setPackageId}
                />
                <KsButton
                  look="text"
                  icon={KeepIcon}
                  busy={keep.isBusy()}
                  disabled={!firmware}
                  onClick={() => firmware && void keep.run(firmware)}
                >
                  {S.lupKeep}
                </KsButton>
              </div>
            </KsCard>
            <KsCard>
              <div className={styles.choice}>
                <DeviceField label={S.otaTarget} value={deviceId} onChange={({ id }) => setDeviceId(id)} />
                {device && <OnlinePill online={device.active} />}
              </div>
            </KsCard>
            <KsGradientButton
              label={S.otaSend}
              icon={UpdateIcon}
              busy={!isReady || send.isBusy()}
              onPressed={firmware && device ? () => void send.run({ firmware, device }) : undefined}
            />
            {status && <StatusCard status={status} onStopWatching={stopWatching} />}
          </>
        );
      }}
    </KsPage>
  );
}
