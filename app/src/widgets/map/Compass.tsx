/*
 * Follows the map's bearing as an outside store, passes it on to the container's CSS as
 * `--map-bearing`, and shows a button that eases the map back to north.
 */
import type { MapLibreMap } from "maplibre-gl";
import { useCallback, useLayoutEffect, useSyncExternalStore } from "react";
import NorthIcon from "~icons/material-symbols/navigation-rounded";
import { KsIconButton } from "@/config/themes";
import { S } from "@/generated/S";
import styles from "./MapView.module.css";

/** Points north while the map is rotated, and rotates it back. It also sets the bearing for the markers. */
export function Compass({ map }: { map: MapLibreMap }) {
  const bearing = useSyncExternalStore(
    useCallback(
      (listener) => {
        map.on("rotate", listener);
        return () => map.off("rotate", listener);
      },
      [map],
    ),
    () => map.getBearing(),
  );
  // Stands before the early return, so an upright map gets `0deg` too: arrows that subtract the
  // variable would otherwise keep the last angle.
  useLayoutEffect(
    () => map.getContainer().style.setProperty("--map-bearing", `${bearing}deg`),
    [map, bearing],
  );
  if (bearing === 0) return null;
  return (
    <KsIconButton
      icon={NorthIcon}
      label={S.mapNorthUp}
      className={styles.compass}
      style={{ rotate: `${-bearing}deg` }}
      onClick={() => map.resetNorth({ duration: 300 })}
    />
  );
}
