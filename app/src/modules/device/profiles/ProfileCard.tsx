/*
 * Draws one card per type of device, with the number of active and inactive ones. The counts come
 * from two queries that are loaded together, and each tap opens the device list with the same
 * selection that was counted. Until there are counts the card shows placeholders, or a retry
 * button if loading failed.
 */
import AllIcon from "~icons/material-symbols/devices-other-outline-rounded";
import ChipIcon from "~icons/material-symbols/memory-outline-rounded";
import { KsSkeleton, KsWholeWords } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { devicesKey } from "@/core/data/devicesKey";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { navigateTo } from "@/utils/appRouter";
import { numberText } from "@/utils/format";
import { pathTo } from "@/utils/paths";
import { OvImage } from "@/widgets/OvImage";
import { RetryButton } from "@/widgets/page/RetryButton";
import { countQuery, type DeviceSelection } from "./deviceSelection";
import styles from "./ProfileCard.module.css";

export interface Profile {
  readonly id: string;
  /** Undefined on the card of all devices. */
  readonly deviceType?: string;
  readonly image?: string | undefined;
}

/**
 * The common start of every card's key, so that invalidating it renews the counts of all cards at
 * once.
 */
export const countsKey = [...devicesKey, "counts"] as const;

/**
 * A tap on the type passes no `active`, so the list shows both kinds; a tap on a count passes true
 * or false.
 */
const openList = (selection: DeviceSelection) => navigateTo(pathTo("/devices/deviceList", { ...selection }));

/** A type of device. It leads to its devices, and each count to those that it counts. */
export const ProfileCard = ({ profile: { deviceType, image } }: { profile: Profile }) => {
  const { client } = useServices();
  const count = (active: boolean) =>
    client.getEntityQueryService().countEntitiesByQuery(countQuery({ deviceType, active }));
  const counts = useLoad({
    key: [...countsKey, deviceType],
    // The order matters: `data[0]` is read as the active count and `data[1]` as the inactive one.
    // If either request fails, both count as failed, so a card never shows half a result.
    load: () => Promise.all([count(true), count(false)]),
    freshFor: 10_000,
    // Seldom, because each type sends two requests.
    every: 5 * 60_000,
  });
  const Icon = deviceType === undefined ? AllIcon : ChipIcon;
  // Counts that were loaded once stay visible when a later load fails, because the error matters
  // only without data. `|| undefined` leaves the attribute out, whereas false would be written as
  // "false" and still match a `[data-all]` selector.
  return (
    <div className={styles.card} data-all={deviceType === undefined || undefined}>
      <button type="button" className={styles.type} onClick={() => openList({ deviceType })}>
        <span className={styles.picture}>{image ? <OvImage image={image} /> : <Icon />}</span>
        <span className={styles.name}>
          <KsWholeWords text={deviceType ?? S.allDevices} />
        </span>
      </button>
      {(counts.data ?? counts.error === undefined) ? (
        <>
          <Count deviceType={deviceType} active count={counts.data?.[0]} />
          <Count deviceType={deviceType} active={false} count={counts.data?.[1]} />
        </>
      ) : (
        <div className={styles.failed} data-load-failed>
          {S.cmLoadFailed}
          <RetryButton onRetry={counts.reload} />
        </div>
      )}
    </div>
  );
};

/**
 * `undefined` means not loaded yet and shows a placeholder, while 0 is a real count that is shown
 * and marked with `data-none`. The rest of the props is the selection that the tap opens.
 */
const Count = ({ count, ...selection }: DeviceSelection & { count: number | undefined }) => (
  <button
    type="button"
    className={styles.count}
    data-active={selection.active}
    data-none={count === 0 || undefined}
    onClick={() => openList(selection)}
  >
    <span>{selection.active ? S.active : S.inactive}</span>
    {count === undefined ? <KsSkeleton width={20} height={14} /> : <b>{numberText(count)}</b>}
  </button>
);
