import { useImperativeHandle, useState, type ReactNode, type Ref } from "react";
import { settings } from "@/config/settings";
import { KsButton } from "@/config/themes";
import { S } from "@/generated/S";
import { Compass } from "./Compass";
import type { LatLng } from "./geo";
import { MapCamera, type MapSight } from "./MapCamera";
import { MapContext } from "./MapMarker";
import styles from "./MapView.module.css";
import type { MapShape, MapTrails } from "./shapes";
import { useMap, useMapTap } from "./useMap";

export { circlePoints, homeCenter, type LatLng } from "./geo";
export { MapMarker } from "./MapMarker";
export type { MapCamera, MapShape, MapSight };

interface Props {
  /** Name of the map, for screen readers. */
  label: string;
  /** Where it looks at first; later moves go through `ref`. */
  start?: MapSight | undefined;
  ref?: Ref<MapCamera>;
  /** From bottom to top. */
  shapes?: readonly MapShape[];
  /** Green lines above the shapes that fade toward their past. They may change often while the shapes stay. */
  trails?: MapTrails;
  /** A tap on the map itself, not on a marker. */
  onTap?: ((at: LatLng) => void) | undefined;
  /** Part of a page that scrolls: two fingers move the map, one the page, and north stays up. */
  inPage?: boolean;
  /** In pixels or as any CSS height; it fills its parent unless given. */
  height?: number | string;
  /** Markers, and views that place themselves over the map with `position: absolute`. */
  children?: ReactNode;
}

const none: MapShape[] = [];

/** A street map. `--map-inset-bottom` lifts its attribution above a sheet that covers its lower edge. */
export function MapView({
  label,
  start,
  ref,
  shapes = none,
  trails,
  onTap,
  inPage = false,
  height = "100%",
  children,
}: Props) {
  const [box, setBox] = useState<HTMLElement | null>(null);
  const [camera] = useState(() => new MapCamera(start));
  const { map, retry } = useMap(box, label, camera, inPage, shapes, trails);
  useImperativeHandle(ref, () => camera, [camera]);
  useMapTap(map, onTap);

  return (
    <div
      className={styles.map}
      style={{ height }}
      data-in-page={inPage || undefined}
      aria-busy={!map && !retry}
    >
      <div ref={setBox} className={styles.box} />
      {retry ? (
        <div className={styles.failure} role="alert">
          {S.cmLoadFailed}
          <KsButton look="outlined" onClick={retry}>
            {S.tryAgain}
          </KsButton>
        </div>
      ) : (
        <small className={styles.attribution} dir="auto">
          {settings.mapTilesUrl ? settings.mapAttribution : S.srvNotSetUp(S.flMap)}
        </small>
      )}
      {map && <Compass map={map} />}
      <MapContext value={map}>{children}</MapContext>
    </div>
  );
}
