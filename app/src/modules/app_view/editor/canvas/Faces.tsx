import { useMemo } from "react";
import { useStore } from "zustand";
import { memo } from "@/utils/locale/memo";
import type { AppWidget } from "../../design/AppWidget";
import type { AppBox } from "../../layout/AppBox";
import { AppPipeTile, type Laid } from "../../scada/AppPipeTile";
import { layerOf, layOut } from "../../scada/layOut";
import { TileBox } from "../../tiles/TileBox";
import type { TileSetting } from "../../tiles/TileProps";
import styles from "./Canvas.module.css";
import { placed, type Geometry } from "./geometry";
import type { Scene } from "./Scene";

type Setting = Pick<TileSetting, "live" | "accent">;

// Box and geometry are passed as single numbers, so that `memo` skips a face that hasn't moved.
interface FaceProps extends Setting, AppBox, Geometry, Pick<Scene, "drag"> {
  widget: AppWidget;
  isInDrawing: boolean;
  /** For a pipe only. */
  laid: Laid | undefined;
}

const Face = memo(({ widget, live, accent, drag, isInDrawing, laid, x, y, w, h, ...geometry }: FaceProps) => {
  const sized = useStore(drag.preview, (preview) =>
    preview?.handle && preview.ids.includes(widget.id) ? preview.boxes.get(widget.id) : undefined,
  );
  const tile = { widget, live, accent, rangeHours: 6, control: false };
  return (
    <div className={styles.holder}>
      <div
        className={styles.face}
        style={placed(sized ?? { x, y, w, h }, geometry, isInDrawing)}
        data-face={widget.id}
        data-sizing={sized && true}
      >
        {laid ? (
          <div>
            <AppPipeTile {...tile} laid={laid} />
          </div>
        ) : (
          <TileBox isPicture {...tile} />
        )}
      </div>
    </div>
  );
});

/** The live tiles. They take no touches and send no commands. */
export const Faces = ({ now, widgets, geometry, drag, live, accent }: Scene & Setting) => {
  const { boxes, hasSymbols, drawing } = now;
  const faces = useMemo(() => {
    const inLayers = hasSymbols ? widgets.toSorted((a, b) => layerOf(a) - layerOf(b)) : widgets;
    return layOut(inLayers.map((widget) => ({ widget, box: boxes.get(widget.id) ?? widget })));
  }, [widgets, boxes, hasSymbols]);
  return (
    <div inert>
      {faces.map(({ widget, box: { x, y, w, h }, laid }) => (
        <Face
          key={widget.id}
          {...{ widget, laid, live, accent, drag, x, y, w, h }}
          {...geometry}
          isInDrawing={drawing.has(widget.id)}
        />
      ))}
    </div>
  );
};
