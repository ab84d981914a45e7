/*
 * Draws what stands at a point on the map: vehicles or clusters of them, the name of the focused
 * vehicle and the names of zones. Vehicles are grouped anew when the zoom changes how far a
 * cluster reaches. Taps are handed to the parent, which moves the camera.
 */
import type { CSSProperties } from "react";
import CarIcon from "~icons/material-symbols/directions-car-rounded";
import ArrowIcon from "~icons/material-symbols/navigation-rounded";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import { MapMarker, type LatLng } from "@/widgets/map/MapView";
import { useByZoom } from "@/widgets/map/useByZoom";
import type { Geofence } from "../data/Geofence";
import { Vehicle, type PlacedVehicle } from "../data/Vehicle";
import { statusColor } from "../vehicle/vehicleWording";
import { clusterCentroid, clusterVehicles, reachAt } from "./clusters";
import styles from "./Markers.module.css";

interface Props {
  vehicles: readonly PlacedVehicle[];
  /**
   * Passed in and not read here, since the status colour depends on the time as well as on the
   * vehicle.
   */
  now: number;
  focusId: string | undefined;
  onVehicle: (vehicle: PlacedVehicle) => void;
  /**
   * Gets the positions of the members, not their centre, so the parent can fit the map around
   * them.
   */
  onCluster: (positions: readonly LatLng[]) => void;
}

export const VehicleMarkers = memo(({ vehicles, now, focusId, onVehicle, onCluster }: Props) =>
  clusterVehicles(vehicles, useByZoom(reachAt), focusId).map((cluster) => {
    // The first member stands for the group: it gives a cluster its key and is the vehicle itself
    // when it is alone. A cluster must therefore never be empty.
    const [vehicle] = cluster;
    const { id, name, position } = vehicle;
    // A parked vehicle has no meaningful direction, so its heading is dropped. That also picks the
    // icon further down: an arrow with a heading, a car without.
    const heading = Vehicle.isMoving(vehicle) ? vehicle.heading : undefined;
    // One vehicle is drawn as itself and a tap reports it; two or more become a count at their
    // centroid, and a tap reports their positions.
    return cluster.length > 1 ? (
      <MapMarker
        key={id}
        at={clusterCentroid(cluster)}
        label={S.flVehicles(cluster.length)}
        onTap={() => onCluster(cluster.map((one) => one.position))}
      >
        <span className={styles.cluster}>{cluster.length}</span>
      </MapMarker>
    ) : (
      <MapMarker
        key={id}
        at={position}
        label={name}
        heading={heading}
        selected={id === focusId}
        onTap={() => onVehicle(vehicle)}
      >
        <span className={styles.vehicle} style={{ "--color": statusColor(vehicle, now) } as CSSProperties}>
          {heading === undefined ? <CarIcon /> : <ArrowIcon fontSize={20} />}
        </span>
      </MapMarker>
    );
  }),
);

/** The list shows the name too, but is seldom in view. */
export const VehicleName = ({ name, position }: PlacedVehicle) => (
  <MapMarker at={position} selected>
    <span className={`${styles.tag} ${styles.vehicleName}`} dir="auto" aria-hidden>
      {name}
    </span>
  </MapMarker>
);

/**
 * Sets each name at the centre of its zone; the outlines are drawn apart from this, as shapes of
 * the map.
 */
export const ZoneLabels = ({ zones }: { zones: readonly Geofence[] }) =>
  zones.map(({ name, center }, place) => (
    // oxlint-disable-next-line react/no-array-index-key -- Two zones may be alike in everything.
    <MapMarker key={place} at={center}>
      <span className={styles.tag} dir="auto">
        {name}
      </span>
    </MapMarker>
  ));
