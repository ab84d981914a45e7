import type { CSSProperties } from "react";
import { memo } from "@/utils/locale/memo";
import { AppKind } from "../kinds/AppKind";
import { appDrawsNatively, appShowsNow } from "../kinds/kindGroups";
import { InSight } from "../live/TileSight";
import { AppLinked } from "./AppLinked";
import { AppNativeTile } from "./AppNativeTile";
import { AppOfflineMark } from "./AppOfflineMark";
import { AppIsland } from "./island/AppIsland";
import { sayLoading } from "./sayLoading";
import styles from "./TileBox.module.css";
import type { TileProps } from "./TileProps";
import { useTileSight } from "./useTileSight";

interface Props extends TileProps {
  /** In the editor a tile is only a picture, which needn't say that it is offline. */
  isPicture?: boolean;
}

const Face = memo(({ isPicture, ...props }: Props) => {
  const { widget, nav, live } = props;
  if (!appDrawsNatively(widget)) return <AppIsland {...props} />;
  const bare = <AppNativeTile {...props} />;
  const tile =
    !isPicture && appShowsNow(widget) ? <AppOfflineMark {...{ widget, live }}>{bare}</AppOfflineMark> : bare;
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
export const TileBox = ({ style, ...props }: Props & { style?: CSSProperties }) => {
  const [box, sight] = useTileSight();
  return (
    <div
      ref={box}
      className={styles.box}
      style={style}
      {...sayLoading(props.control)}
      data-widget={props.widget.id}
      data-edge-to-edge={AppKind.get(props.widget.type)?.isEdgeToEdge || undefined}
    >
      <InSight value={sight}>
        <Face {...props} />
      </InSight>
    </div>
  );
};
