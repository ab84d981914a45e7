import { S } from "@/generated/S";
import { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { mostFavourites, type FavouritesStore } from "@/utils/services/brand/FavouritesStore";
import { whyNotDone } from "@/utils/services/failure/whyNotDone";
import { pickDevices } from "@/widgets/pick/pickDevice";

export const pickFavourites = (favourites: FavouritesStore, devices: readonly DeviceLite[]) => {
  // Favourites of another site aren't offered here, so "Clear" must not remove them.
  const offered = new Set(devices.map(({ id }) => id));
  const chosen = favourites.deviceIds.filter((id) => offered.has(id));
  // With what was sent without an answer, which may be stored.
  const seen = [...chosen];
  return pickDevices({
    title: S.qcPickTitle,
    emptyTitle: S.dvNoMatches,
    devices,
    detailOf: DeviceLite.idOrType,
    chosen,
    most: mostFavourites,
    fullNote: S.qcAtMost,
    confirmLabel: S.qcSave,
    onSave(ids) {
      seen.push(...ids);
      return favourites.setDevices(ids, seen);
    },
    failure: (error) =>
      error instanceof RangeError ? error.message : whyNotDone(error, S.dvFavouriteNotSaved),
  });
};
