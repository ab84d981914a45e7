import { useState, type CSSProperties } from "react";
import CloudOffIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import DevicesIcon from "~icons/material-symbols/memory-outline-rounded";
import SearchOffIcon from "~icons/material-symbols/search-off-rounded";
import {
  KsEmptyState,
  KsGradientHeader,
  KsSearchField,
  KsSkeletonList,
  useGridColumns,
} from "@/config/themes";
import { useLogin } from "@/core/context/services";
import { S } from "@/generated/S";
import { EndlessList } from "@/widgets/EndlessList";
import { LastKnownNote } from "@/widgets/LastKnownNote";
import { PullToRefresh } from "@/widgets/PullToRefresh";
import styles from "./KestrinDevicesPage.module.css";
import { DeviceTile } from "./DeviceTile";
import { PagedDeviceTile } from "./PagedDeviceTile";
import { QuickPower } from "../QuickPower";
import { useDevices, useOnlineCount } from "./useDevices";

/** Every device of the user with its state and its switch. */
export const KestrinDevicesPage = () => {
  const [search, setSearch] = useState("");
  const { devices, answered, isStarting, failed, total, lastKnown, refresh } = useDevices(search);
  const mayControl = useLogin(({ user }) => QuickPower.mayControl(user));
  const columns = useGridColumns({ phone: 1, tablet: 2, large: 3 });

  const list = () => {
    if (isStarting) return null;
    if (failed)
      return (
        <KsEmptyState
          icon={CloudOffIcon}
          title={S.dvLoadFailed}
          message={S.dvCheckConnection}
          onRetry={() => void refresh()}
        />
      );
    if (!devices) return <KsSkeletonList padding={0} columns={columns} />;
    if (total === 0)
      return <KsEmptyState icon={DevicesIcon} title={S.dvNoDevices} message={S.dvNoDevicesBody} />;
    if (devices.length === 0)
      return <KsEmptyState icon={SearchOffIcon} title={S.dvNoMatches} message={S.dvNoMatchesBody} />;
    return (
      <EndlessList items={devices} columns={columns} place={`devices ${search}`}>
        {(device, index) =>
          device ? (
            <DeviceTile key={device.id} device={device} />
          ) : (
            <PagedDeviceTile key={index} search={answered} index={index} />
          )
        }
      </EndlessList>
    );
  };

  return (
    <PullToRefresh onRefresh={refresh}>
      <DeviceHeader total={total} />
      <main
        className={styles.page}
        data-last-known={lastKnown !== undefined || undefined}
        style={{ "--columns": columns } as CSSProperties}
      >
        <KsSearchField onSearch={setSearch} placeholder={S.dvSearch} />
        {lastKnown !== undefined && <LastKnownNote time={lastKnown} />}
        {!mayControl && total ? <p className={styles.lookOnly}>{S.ctLookOnly}</p> : null}
        {list()}
      </main>
    </PullToRefresh>
  );
};

const DeviceHeader = ({ total }: { total: number | undefined }) => {
  const online = useOnlineCount();
  const counts =
    total === undefined
      ? undefined
      : online === undefined
        ? S.dvDeviceCount(total)
        : S.dvSubtitle(total, online);
  // Its line is there from the start, so that nothing moves when the numbers come.
  return <KsGradientHeader title={S.dvDevices} subtitle={counts ?? ""} showBack={false} />;
};
