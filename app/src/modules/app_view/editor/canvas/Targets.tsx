/*
 * Lays one labelled button over each widget of the zone, at the box the editor holds for that tile
 * or, failing that, the widget's own place. The buttons have no click handler here and name their
 * tile in data-tile.
 */
import { appKindName } from "../../kinds/kindNames";
import { appLabelOf } from "../../values/words";
import { appLocked } from "../model/tileOperations";
import styles from "./Canvas.module.css";
import { placed } from "./geometry";
import type { Scene } from "./Scene";

/** A button over each tile. Where tiles overlap, the later one is on top. */
export const Targets = ({ editor, now, widgets, geometry }: Scene) => {
  // Asked once for all tiles. Only a chosen, unlocked tile that may be rearranged is marked as at
  // hand.
  const mayArrange = editor.may("rearrange");
  return widgets.map((widget) => {
    const { id } = widget;
    const isChosen = now.selection.includes(id);
    return (
      <button
        key={id}
        type="button"
        className={styles.target}
        style={placed(now.boxes.get(id) ?? widget, geometry, now.drawing.has(id))}
        aria-label={appLabelOf(widget) || appKindName(widget.type)}
        aria-pressed={isChosen}
        data-tile={id}
        data-at-hand={(isChosen && mayArrange && !appLocked(widget.json)) || undefined}
      />
    );
  });
};
