/*
 * Loads the zones of the tracker at the current address and hands them to ZoneMap for editing.
 * Until they are there it shows a spinner, or the reason for the failure with a retry. A refusal
 * for lack of permission leaves out the extra line of detail.
 */
import NoPlaceIcon from "~icons/material-symbols/location-off-outline-rounded";
import { KsAppBar, KsCircularProgress, KsEmptyState } from "@/config/themes";
import { S } from "@/generated/S";
import { isForbidden } from "@/utils/services/failure/failureOf";
import { sayWhy, whyNotDone } from "@/utils/services/failure/whyNotDone";
import { useVehicleAtAddress } from "../data/useFleet";
import { useZones } from "./useZones";
import { ZoneMap } from "./ZoneMap";
import styles from "./zones.module.css";

/** The circles that one tracker watches by itself. They are stored nowhere else. */
export const GeofenceEditorPage = () => {
  const { deviceId, deviceName, position } = useVehicleAtAddress();
  const form = useZones(deviceId);
  const { data, error, reload } = form.load;
  const title = deviceName ? S.fxGeoTitle(deviceName) : S.flGeofences;

  // Data comes before the error, so a failed reload doesn't take away zones that are already on
  // screen. An empty list is truthy and opens the map as well. The key starts ZoneMap afresh for
  // another tracker, since its selection is an index into the old list.
  if (data) return <ZoneMap key={deviceId} {...{ form, title, position }} zones={data} />;
  return (
    <>
      <KsAppBar title={title} />
      <main className={styles.waiting}>
        {error === undefined ? (
          <KsCircularProgress />
        ) : (
          <div role="alert">
            <KsEmptyState
              icon={NoPlaceIcon}
              title={S.fxGeoReadFailed}
              message={sayWhy(error, () => S.fxGeoNoAnswer)}
              retryLabel={S.ctRetry}
              onRetry={() => void reload()}
              extra={
                !isForbidden(error) && <p className={styles.detail}>{whyNotDone(error, S.cmLoadFailed)}</p>
              }
            />
          </div>
        )}
      </main>
    </>
  );
};
