import type { CSSProperties } from "react";
import { memo } from "@/utils/locale/memo";
import { AppKind } from "../kinds/AppKind";
import { appDrawsNatively, appShowsNow } from "../kinds/kindGroups";
import { InSight } from "../live/TileSight";
import { AppLinked } from "./AppLinked";
import { AppNativeTile } from "./AppNativeTile";
import { AppOfflineMark } from "./AppOfflineMark";
import { AppIsland } from "./island/AppIsland";
import styles from "./TileBox.module.css";
import type { TileProps } from "./TileProps";
import { useTileSight } from "./useTileSight";

const Face = memo((props: TileProps) => {
  const { widget, nav, live, control } = props;
  if (!appDrawsNatively(widget)) return <AppIsland {...props} />;
  const bare = <AppNativeTile {...props} />;
  // In the editor a tile is only a picture, which needn't say that it is offline.
  const isMarked = (nav || control) && appShowsNow(widget);
  const tile = isMarked ? <AppOfflineMark {...{ widget, live }}>{bare}</AppOfflineMark> : bare;
  return nav ? (
    <AppLinked widget={widget} nav={nav}>
      {tile}
    </AppLinked>
  ) : (
    tile
  );
});

/**
 * Any widget in a box, with the gap that it keeps from its neighbours (`--tile-gap`). The box has no size of its
 * own: `style` or a grid gives it one.
 */
export const TileBox = ({ style, ...props }: TileProps & { style?: CSSProperties }) => {
  const [box, sight] = useTileSight();
  return (
    <div
      ref={box}
      className={styles.box}
      style={style}
      data-widget={props.widget.id}
      data-edge-to-edge={AppKind.get(props.widget.type)?.isEdgeToEdge || undefined}
    >
      <InSight value={sight}>
        <Face {...props} />
      </InSight>
    </div>
  );
};
