import OffIcon from "~icons/material-symbols/location-off-outline-rounded";
import { useStore } from "zustand";
import { Ks, KsButton, KsLine, KsNote } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useAction } from "@/core/data/useAction";
import { S } from "@/generated/S";
import { GeofenceBackgroundService } from "./GeofenceBackgroundService";

/**
 * @public Stands beside a setting that needs this phone's location: says if the phone doesn't report it, and offers
 * to allow it.
 */
export const NotFromHere = () => {
  const place = GeofenceBackgroundService.instance(useServices());
  const allow = useAction({
    run: () => place.sync({ ask: true }),
    done: (tells) => (tells ? undefined : S.secLocationNeeded),
    failed: S.secLocationNeeded,
  });
  return (
    useStore(place.isSilent) && (
      <KsLine gap={0} wrap justify="space-between">
        <KsNote icon={OffIcon} color={Ks.palette.warning} text={S.locSilent} />
        <KsButton look="text" busy={allow.isBusy()} onClick={() => void allow.run()}>
          {S.pvAllow}
        </KsButton>
      </KsLine>
    )
  );
};
