/*
 * Shows a device's position on a map that follows it, with its speed in the head, and opens the
 * same map full screen. The tile and the layer share the widget and the live source, but each
 * mounts its own FollowingMap, so camera and open card are separate.
 */
import FullIcon from "~icons/material-symbols/fullscreen-rounded";
import PlaceIcon from "~icons/material-symbols/location-on-rounded";
import { Ks, KsFullScreen, openLayer } from "@/config/themes";
import { S } from "@/generated/S";
import { appLabelOf } from "../../values/words";
import { AppTile } from "../frame/AppTile";
import { OverButton } from "../frame/OverButton";
import { TileHead } from "../frame/TileHead";
import { TileNotice } from "../frame/TileNotice";
import type { TileProps } from "../TileProps";
import { FollowingMap, trackColor } from "./FollowingMap";
import styles from "./maps.module.css";
import { speedText, useFix, type Tracked } from "./useFix";

const Speed = (tracked: Tracked) => {
  const fix = useFix(tracked);
  // An old fix counts as none here and shows the no-fix text, although the map still draws its
  // marker.
  const isKnown = fix && !fix.isOld;
  return (
    <b className={styles.speed} style={{ color: Ks.ink(isKnown ? Ks.palette.success : Ks.palette.danger) }}>
      {isKnown ? speedText(fix.speed) : S.avGpsNoFix}
    </b>
  );
};

/**
 * The layer keeps the widget and live source it was opened with.
 */
const showMap = (tracked: Tracked) =>
  openLayer((layer) => (
    <KsFullScreen layer={layer} title={appLabelOf(tracked.widget)}>
      <div className={styles.full}>
        <FollowingMap {...tracked} inPage={false}>
          <span className={styles.floating}>
            <Speed {...tracked} />
          </span>
        </FollowingMap>
      </div>
    </KsFullScreen>
  ));

/**
 * The map is keyed by device, so another device starts with a fresh one: no open card, and the
 * first fix sets the zoom again.
 */
export const AppGpsMapTile = ({ widget, live }: TileProps) => {
  const { deviceId } = widget.bind;
  if (!deviceId) return <TileNotice icon={PlaceIcon} title={widget.style.label} text={S.avNoDevice} />;
  const tracked = { widget, live };
  return (
    <AppTile tint={trackColor(widget)} className={styles.tile}>
      <TileHead icon={PlaceIcon} color="var(--tile-ink)" title={appLabelOf(widget)}>
        <Speed {...tracked} />
      </TileHead>
      <div className={styles.stage}>
        <FollowingMap key={deviceId} {...tracked} inPage>
          <div className={styles.enlarge}>
            <OverButton raised icon={FullIcon} label={S.avFullscreen} onClick={() => void showMap(tracked)} />
          </div>
        </FollowingMap>
      </div>
    </AppTile>
  );
};
