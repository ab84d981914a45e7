import { createStore } from "zustand";
import { knock, tick } from "@/platform/haptics";
import { clamp, round } from "@/utils/round";
import { commitBoxes } from "../commands/boxCommands";
import { appMoveBoxes, appResize, sameBox, type AppHandle, type Boxes } from "../model/boxOperations";
import type { AppEditor } from "../state/AppEditor";
import { dragPreviewOf } from "./dragPreview";
import { groupOfTile, isMovable } from "./choosing";
import type { Point, Stage } from "./geometry";

/** What the canvas shows of a drag. It changes only when a box comes into other cells. */
export interface Preview {
  readonly ids: readonly string[];
  /** None for a move. */
  readonly handle: AppHandle | undefined;
  readonly boxes: Boxes;
}

/** One drag, from the grab until the finger lifts. */
export interface Drag {
  readonly follow: (pointer: Point) => void;
  readonly end: () => void;
}

const edgeZone = 70;
/** In pixels a millisecond. */
const edgeSpeed = 7 / 16;
/** After a late frame, the page must not jump. */
const longestFrame = 50;

/** Moves and sizes tiles under the finger. The design changes once, when the finger lifts. */
export class CanvasDrag {
  readonly preview = createStore<Preview | undefined>(() => undefined);
  readonly #editor: AppEditor;

  constructor(editor: AppEditor) {
    this.#editor = editor;
  }

  /** A selected tile takes the rest of the selection along, except locked tiles. */
  startMove(stage: Stage, id: string, from: Point): Drag {
    const editor = this.#editor;
    if (!editor.now.selection.includes(id)) editor.set({ selection: groupOfTile(editor, id) });
    knock();
    const ids = editor.now.selection.filter((one) => isMovable(editor, one));
    return this.#start(stage, { ids, handle: undefined, boxes: editor.now.boxes }, from);
  }

  startResize(stage: Stage, id: string, handle: AppHandle, from: Point): Drag {
    return this.#start(stage, { ids: [id], handle, boxes: this.#editor.now.boxes }, from);
  }

  #start(stage: Stage, start: Preview, from: Point): Drag {
    const [editor, { area, geometry }] = [this.#editor, stage];
    const [view, startScroll] = [area.getBoundingClientRect(), area.scrollTop];
    const movePreview = start.handle ? undefined : dragPreviewOf(editor.now, stage, start.ids);
    let [shown, last, edge, scroll, isOn] = [start, from, 0, startScroll, true];

    const follow = (pointer: Point) => {
      if (!isOn) return;
      last = pointer;
      edge = pointer.y < view.top + edgeZone ? -1 : pointer.y > view.bottom - edgeZone ? 1 : 0;
      const travel = {
        x: (pointer.x - from.x) * geometry.direction,
        y: pointer.y - from.y + scroll - startScroll,
      };
      movePreview?.(travel);
      const [dx, dy] = [round(travel.x / geometry.column), round(travel.y / geometry.row)];
      const boxes = dragged(start, dx, dy, editor.now.cols);
      if (!differs(shown, boxes)) return;
      tick();
      this.preview.setState((shown = { ...start, boxes }), true);
    };

    // A wheel scrolls too.
    const onScroll = () => {
      scroll = area.scrollTop;
      follow(last);
    };
    let before = performance.now();
    let frame = requestAnimationFrame(function scrollAtEdge(now) {
      frame = requestAnimationFrame(scrollAtEdge);
      const elapsed = clamp(now - before, 0, longestFrame);
      before = now;
      if (edge === 0) return;
      area.scrollTop += round(edge * edgeSpeed * elapsed);
      onScroll();
    });

    const stop = () => {
      isOn = false;
      cancelAnimationFrame(frame);
      area.removeEventListener("scroll", onScroll);
      unsubscribe();
      movePreview?.(undefined);
      this.preview.setState(undefined, true);
    };
    // If a key or a second finger has changed the design, the boxes of this drag are out of date.
    const unsubscribe = editor.state.subscribe(({ boxes }) => boxes !== start.boxes && stop());
    area.addEventListener("scroll", onScroll);
    this.preview.setState(start, true);

    const end = () => {
      if (!isOn) return;
      stop();
      if (differs(start, shown.boxes)) commitBoxes(editor, shown.boxes, start.ids);
    };
    return { follow, end };
  }
}

const differs = ({ ids, boxes }: Preview, others: Boxes) =>
  ids.some((id) => !sameBox(boxes.get(id), others.get(id)));

const dragged = ({ ids, handle, boxes }: Preview, dx: number, dy: number, cols: number): Boxes => {
  if (!handle) return appMoveBoxes(boxes, ids, dx, dy, cols);
  const [id = ""] = ids;
  const box = boxes.get(id);
  return box ? new Map(boxes).set(id, appResize(box, handle, dx, dy, cols)) : boxes;
};
