import { memo } from "react";
import { useStore } from "zustand";
import type { AppWidget } from "../../design/AppWidget";
import { TileBox } from "../../tiles/TileBox";
import type { TileSetting } from "../../tiles/TileProps";
import styles from "./Canvas.module.css";
import { placed, rectOf, type Rect } from "./geometry";
import type { Scene } from "./Scene";

type Setting = Pick<TileSetting, "live" | "accent">;

const rangeHours = 6;

interface FaceProps extends Rect, Setting {
  widget: AppWidget;
  direction: number;
}

const Face = memo(({ widget, live, accent, direction, ...rect }: FaceProps) => (
  <div className={styles.face} style={placed(rect, direction)} data-face={widget.id}>
    <TileBox {...{ widget, live, accent, rangeHours }} control={false} />
  </div>
));

/** The live tiles. They take no touches and send no commands. */
export const Faces = ({ now, widgets, geometry, drag, live, accent }: Scene & Setting) => {
  const boxes = useStore(drag.preview, (preview) => (preview?.handle ? preview.boxes : now.boxes));
  return (
    <div inert>
      {widgets.map((widget) => (
        <Face
          key={widget.id}
          {...{ widget, live, accent }}
          {...rectOf(boxes.get(widget.id) ?? widget, geometry, now.drawing.has(widget.id))}
          direction={geometry.direction}
        />
      ))}
    </div>
  );
};
