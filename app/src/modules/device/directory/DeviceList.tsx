/*
 * Splits the devices found into favourites and the rest and draws both with the same tile.
 * Favourites are a plain grid that renders every row at once; the rest go through EndlessList, as
 * they can be many. With nothing found, neither section appears.
 */
import { useDeferredValue, useMemo, type CSSProperties } from "react";
import { KsSectionHeader } from "@/config/themes";
import { S } from "@/generated/S";
import { EndlessList } from "@/widgets/EndlessList";
import { DeviceTile } from "./DeviceTile";
import styles from "./KestrinDevicesPage.module.css";
import type { ListedDevice } from "./ListedDevice";
import type { Directory } from "./useDirectory";

type OnDevice = (device: ListedDevice) => void;

interface Props {
  directory: Directory;
  columns: number;
  /** Something with a heading stands above, so the list needs one too. */
  isTitled: boolean;
  chosenId: string | undefined;
  isBusy: (id: string) => boolean;
  onOpen: OnDevice;
  onMore: OnDevice;
}

export const DeviceList = ({ directory, columns, isTitled, chosenId, isBusy, onOpen, onMore }: Props) => {
  const { found, favouriteIds, roomNames, entered, filter } = directory;
  const { favourites, others } = useMemo(() => {
    // With 10 devices found and 2 of them favourites, this gives 2 and 8. If the filter hides the
    // favourites, `others` is `found` itself, so its identity stays the same.
    const favourites = favouriteIds.size > 0 ? found.filter(({ id }) => favouriteIds.has(id)) : [];
    return {
      favourites,
      others: favourites.length > 0 ? found.filter(({ id }) => !favouriteIds.has(id)) : found,
    };
  }, [found, favouriteIds]);

  // Text, so that two filter objects with the same content count as the same place. Just after a
  // change the deferred text lags behind, which makes `ahead` 0 until it catches up.
  const place = JSON.stringify(filter);
  // Another filter shows the rows in view first, and those beyond them a moment later.
  const ahead = useDeferredValue(place) === place ? 600 : 0;

  // Inside a room, the room's name would be the same on each row, so it is left out.
  const tile = (device: ListedDevice) => (
    <DeviceTile
      key={device.id}
      device={device}
      room={entered?.family === "rooms" ? undefined : roomNames.get(device.id)}
      isChosen={device.id === chosenId}
      isBusy={isBusy(device.id)}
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
          {(isTitled || favourites.length > 0) && (
            <KsSectionHeader title={favourites.length > 0 ? S.dvDevices : S.dvAllDevices} />
          )}
          <EndlessList items={others} columns={columns} rowHeight={66} place={place} ahead={ahead} live>
            {tile}
          </EndlessList>
        </section>
      )}
    </>
  );
};
