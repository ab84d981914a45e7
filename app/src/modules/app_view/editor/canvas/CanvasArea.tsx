import { useEffect, useMemo, useState, type CSSProperties } from "react";
import { KsMotion } from "@/config/themes";
import { S } from "@/generated/S";
import * as read from "@/utils/read";
import { useSize } from "@/widgets/useSize";
import { appDrawsNatively } from "../../kinds/kindGroups";
import { useAppLive } from "../../live/useAppLive";
import { appColor } from "../../values/colors";
import { nameOf } from "../model/zones";
import { useEditor, type AppEditor } from "../state/AppEditor";
import styles from "./Canvas.module.css";
import { CanvasDrag } from "./CanvasDrag";
import { isMovable, tapTile } from "./choosing";
import { Dots } from "./Dots";
import { Faces } from "./Faces";
import { canvasWidth, geometryOf, margin } from "./geometry";
import { Grab, type Grip } from "./Grab";
import { handles, Marks } from "./Marks";
import { Targets } from "./Targets";
import { useWidgets } from "./useWidgets";

/** How far below the top of the area a new tile comes to rest. */
const revealedAt = 80;

const dataOf = (target: EventTarget, name: string) =>
  target instanceof Element ? target.closest(`[data-${name}]`)?.getAttribute(`data-${name}`) : undefined;

/** The current zone on its grid: live tiles that send nothing, and the touch targets above them. */
export const CanvasArea = ({ editor }: { editor: AppEditor }) => {
  const now = useEditor(editor);
  const { design, zone, tiles, boxes, selection, revealed } = now;
  const [area, size] = useSize<HTMLElement>({ width: 0, height: 0 });
  const [drag] = useState(() => new CanvasDrag(editor));
  const widgets = useWidgets(design, tiles);
  const live = useAppLive(useMemo(() => widgets.filter(appDrawsNatively), [widgets]));
  const geometry = geometryOf(now, size.width);
  const isLaidOut = size.width > 2 * margin;

  const revealedRow = revealed && isLaidOut ? boxes.get(revealed.id)?.y : undefined;
  useEffect(() => {
    if (revealedRow === undefined) return;
    const top = revealedRow * geometry.row + margin - revealedAt;
    area.current?.scrollTo({ top, behavior: KsMotion.still() ? "instant" : "smooth" });
    editor.set({ revealed: undefined });
  }, [revealedRow, geometry.row, area, editor]);

  const [grab] = useState(() => new Grab());
  useEffect(() => (area.current ? grab.attach(area.current) : undefined), [grab, area]);
  const gripOf = (target: EventTarget): Grip | undefined => {
    const [id, handle] = [dataOf(target, "tile"), read.oneOf(dataOf(target, "handle"), handles)];
    if (!area.current || !id || !isMovable(editor, id)) return undefined;
    const stage = { area: area.current, geometry };
    return {
      isAtHand: selection.includes(id),
      byLongPress: !handle,
      start: (from) => (handle ? drag.startResize(stage, id, handle, from) : drag.startMove(stage, id, from)),
    };
  };

  const tap = (target: EventTarget) => {
    const id = dataOf(target, "tile");
    if (!id) editor.set({ selection: [] });
    else if (!dataOf(target, "handle")) tapTile(editor, id);
  };

  const scene = { editor, now, widgets, geometry, drag };
  return (
    // oxlint-disable-next-line jsx-a11y/click-events-have-key-events, jsx-a11y/no-noninteractive-element-interactions -- It hears the clicks of its buttons.
    <section
      ref={area}
      className={styles.area}
      aria-label={nameOf(zone) || S.edZone}
      // oxlint-disable-next-line jsx-a11y/no-noninteractive-tabindex -- Keys scroll it.
      tabIndex={0}
      onPointerDown={({ nativeEvent, target }) => grab.press(nativeEvent, gripOf(target))}
      onClick={({ nativeEvent, target }) => grab.isTap(nativeEvent) && tap(target)}
    >
      {isLaidOut && (
        <div
          className={styles.canvas}
          dir={geometry.direction === 1 ? "ltr" : "rtl"}
          style={
            {
              width: canvasWidth(now, size.width),
              "--margin": `${margin}px`,
              "--shrink": geometry.shrink,
            } as CSSProperties
          }
        >
          <Dots {...scene} areaHeight={size.height} />
          <Faces
            {...scene}
            live={live}
            accent={appColor(read.text(read.object(design["theme"])["accent"]))}
          />
          <div className={styles.layer}>
            <Targets {...scene} />
          </div>
          <div className={styles.layer}>
            <Marks {...scene} />
          </div>
        </div>
      )}
    </section>
  );
};
