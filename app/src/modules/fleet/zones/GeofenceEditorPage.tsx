import NoPlaceIcon from "~icons/material-symbols/location-off-outline-rounded";
import { KsAppBar, KsCircularProgress, KsEmptyState } from "@/config/themes";
import { useServices } from "@/core/context/services";
import { useLoad } from "@/core/data/useLoad";
import { S } from "@/generated/S";
import { isForbidden } from "@/utils/services/failure/failureOf";
import { sayWhy, whyNotDone } from "@/utils/services/failure/whyNotDone";
import { fleetKeys, FleetRepository } from "../data/FleetRepository";
import { useVehicleAtAddress } from "../data/useFleet";
import { ZoneMap } from "./ZoneMap";
import styles from "./zones.module.css";

/** The circles that one tracker watches by itself. They are stored nowhere else. */
export const GeofenceEditorPage = () => {
  const { client } = useServices();
  const { deviceId, deviceName, position } = useVehicleAtAddress();
  const { data, error, reload } = useLoad({
    key: fleetKeys.of(deviceId, "zones"),
    load: () => FleetRepository.fetchGeofenceZonesRaw(client, deviceId),
    once: true,
  });
  const title = deviceName ? S.fxGeoTitle(deviceName) : S.flGeofences;

  if (data) return <ZoneMap key={deviceId} {...{ deviceId, title, position }} stored={data} />;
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
