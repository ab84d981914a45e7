import { useCallback, useLayoutEffect, useMemo, useRef, type CSSProperties } from "react";
import { KsSectionHeader } from "@/config/themes";
import { S } from "@/generated/S";
import { EndlessList } from "@/widgets/EndlessList";
import { DeviceTile } from "./DeviceTile";
import styles from "./KestrinDevicesPage.module.css";
import type { ListedDevice } from "./ListedDevice";
import type { Directory } from "./useDirectory";

type OnDevice = (device: ListedDevice) => unknown;

interface Props {
  directory: Directory;
  columns: number;
  /** Something with a heading stands above, so the list needs one too. */
  isTitled: boolean;
  chosenId: string | undefined;
  onOpen: OnDevice;
  onMore: OnDevice;
}

/** The same function at every drawing, so that tiles which haven't changed are left alone. */
const useSteady = (callback: OnDevice) => {
  const newest = useRef(callback);
  useLayoutEffect(() => {
    newest.current = callback;
  });
  return useCallback((device: ListedDevice) => void newest.current(device), []);
};

/** What the filter found, the favourites first. */
export const DeviceList = ({ directory, columns, isTitled, chosenId, ...on }: Props) => {
  const { found, favouriteIds, roomNames, entered, filter } = directory;
  const [onOpen, onMore] = [useSteady(on.onOpen), useSteady(on.onMore)];
  const { favourites = [], others = [] } = useMemo(
    () => Object.groupBy(found, ({ id }) => (favouriteIds.has(id) ? "favourites" : "others")),
    [found, favouriteIds],
  );

  const tile = (device: ListedDevice) => (
    <DeviceTile
      key={device.id}
      device={device}
      room={entered?.family === "rooms" ? undefined : roomNames.get(device.id)}
      isChosen={device.id === chosenId}
      onOpen={onOpen}
      onMore={onMore}
    />
  );
  return (
    <>
      {favourites.length > 0 && (
        <section aria-label={S.dvFavourites}>
          <KsSectionHeader title={S.dvFavourites} />
          <div className={styles.grid} style={{ "--columns": columns } as CSSProperties}>
            {favourites.map(tile)}
          </div>
        </section>
      )}
      {others.length > 0 && (
        <section>
          {(isTitled || favourites.length > 0) && <KsSectionHeader title={S.dvAllDevices} />}
          <EndlessList items={others} columns={columns} place={`devices ${JSON.stringify(filter)}`}>
            {tile}
          </EndlessList>
        </section>
      )}
    </>
  );
};
