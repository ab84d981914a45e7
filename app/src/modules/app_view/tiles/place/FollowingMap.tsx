/*
 * Draws a device's marker on a map and moves the camera along with it. Each new position from
 * useFix runs the effect that moves the camera, while the card with the details of the fix is
 * toggled by the marker and closed by a tap on the map. Children are laid over the map.
 */
import { useEffect, useRef, useState, type CSSProperties, type ReactNode } from "react";
import { MapMarker, MapView, type MapCamera } from "@/widgets/map/MapView";
import { appColor, unknownGrey } from "../../values/colors";
import { appLabelOf } from "../../values/words";
import styles from "./maps.module.css";
import { placeBlue } from "./Pin";
import { PinCard } from "./PinCard";
import { fixText, useFix, type Tracked } from "./useFix";

const streetZoom = 15;

export const trackColor = ({ style }: Tracked["widget"]) => appColor(style.color) ?? placeBlue;

/** A map that keeps a device in its middle, at the zoom that people chose. */
export const FollowingMap = ({
  inPage,
  children,
  ...tracked
}: Tracked & { inPage: boolean; children?: ReactNode }) => {
  const fix = useFix(tracked);
  const [showsCard, setShowsCard] = useState(false);
  const camera = useRef<MapCamera>(null);
  // A ref, because setting it needs no new render.
  const hadFix = useRef(false);
  const { lat, lng, heading, speed } = fix ?? {};
  useEffect(() => {
    if (lat === undefined || lng === undefined) return;
    // Only the first fix sets the zoom. Later moves pass undefined, or each new position would
    // undo the zoom that people chose.
    camera.current?.moveTo({ lat, lng }, hadFix.current ? undefined : streetZoom);
    hadFix.current = true;
  }, [lat, lng]);

  // An old fix stays on the map at its last position, but in grey.
  const [label, color] = [appLabelOf(tracked.widget), fix?.isOld ? unknownGrey : trackColor(tracked.widget)];
  return (
    <MapView ref={camera} label={label} inPage={inPage} onTap={() => setShowsCard(false)}>
      {fix && (
        <MapMarker at={fix} label={label} selected={showsCard} onTap={() => setShowsCard(!showsCard)}>
          <i
            className={styles.tracker}
            data-heads={(heading !== undefined && speed !== 0) || undefined}
            style={{ color, "--heading": `${heading ?? 0}deg` } as CSSProperties}
          />
        </MapMarker>
      )}
      {children}
      {fix && showsCard && (
        <PinCard title={undefined} rows={[["", fixText(fix)]]} color={color} onOpen={undefined} />
      )}
    </MapView>
  );
};
