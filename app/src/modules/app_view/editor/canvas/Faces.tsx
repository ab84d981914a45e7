import { memo, useMemo } from "react";
import { useStore } from "zustand";
import type { AppWidget } from "../../design/AppWidget";
import { AppPipeTile, type Laid } from "../../scada/AppPipeTile";
import { layerOf, layOut } from "../../scada/layOut";
import { TileBox } from "../../tiles/TileBox";
import type { TileSetting } from "../../tiles/TileProps";
import styles from "./Canvas.module.css";
import { placed, rectOf, type Rect } from "./geometry";
import type { Scene } from "./Scene";

type Setting = Pick<TileSetting, "live" | "accent">;

interface FaceProps extends Rect, Setting {
  widget: AppWidget;
  direction: number;
  /** Of a pipe. */
  laid: Laid | undefined;
}

const Face = memo(({ widget, live, accent, direction, laid, ...rect }: FaceProps) => {
  const tile = { widget, live, accent, rangeHours: 6, control: false };
  return (
    <div className={styles.face} style={placed(rect, direction)} data-face={widget.id}>
      {laid ? (
        <div>
          <AppPipeTile {...tile} laid={laid} />
        </div>
      ) : (
        <TileBox {...tile} />
      )}
    </div>
  );
});

/** The live tiles. They take no touches and send no commands. */
export const Faces = ({ now, widgets, geometry, drag, live, accent }: Scene & Setting) => {
  const { hasSymbols, drawing } = now;
  const boxes = useStore(drag.preview, (preview) => (preview?.handle ? preview.boxes : now.boxes));
  const faces = useMemo(() => {
    const inLayers = hasSymbols ? widgets.toSorted((a, b) => layerOf(a) - layerOf(b)) : widgets;
    return layOut(inLayers.map((widget) => ({ widget, box: boxes.get(widget.id) ?? widget })));
  }, [widgets, boxes, hasSymbols]);
  return (
    <div inert>
      {faces.map(({ widget, box, laid }) => (
        <Face
          key={widget.id}
          {...{ widget, laid, live, accent }}
          {...rectOf(box, geometry, drawing.has(widget.id))}
          direction={geometry.direction}
        />
      ))}
    </div>
  );
};
