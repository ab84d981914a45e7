/*
 * Lets people rearrange the tiles and hands each new order, as a full list of ids, to onOrder. The
 * grid keeps no order itself: entries must come back rearranged, or a tile won't move. A press
 * starts a drag, pointer moves only record the position, and a loop that runs once per frame
 * scrolls the page and looks for the tile under the finger. The arrow keys end in the same move.
 */
import { useEffect, useEffectEvent, useRef, useState, type KeyboardEvent, type PointerEvent } from "react";
import DragIcon from "~icons/material-symbols/drag-indicator";
import { KsTileGrid } from "@/config/themes";
import { pushAt } from "@/widgets/reorder/useRowDrag";
import { ServiceFace } from "./ServiceFace";
import type { ServiceEntry } from "./serviceEntries";
import { tileSize } from "./tileSize";
import styles from "./ServicesHubPage.module.css";

interface Props {
  entries: readonly ServiceEntry[];
  onOrder: (ids: string[]) => void;
}

const steps: Record<string, number> = { ArrowLeft: -1, ArrowUp: -1, ArrowRight: 1, ArrowDown: 1 };

/** The services in an order that people change by dragging, or with the arrow keys. */
export function ReorderGrid({ entries, onOrder }: Props) {
  const [dragged, setDragged] = useState<string>();
  /** Undefined until it moves. */
  const finger = useRef<{ clientX: number; clientY: number }>(undefined);
  const ids = entries.map(({ id }) => id);

  const move = (id: string, place: number) => {
    // The id is taken out before it is put back, so place counts in the list without it. With a,
    // b, c, moving a to place 2 gives b, c, a. The clamp is for the first tile and ArrowLeft:
    // toSpliced would count -1 from the end. A place past the end means last.
    const others = ids.filter((other) => other !== id);
    onOrder(others.toSpliced(Math.max(0, place), 0, id));
  };
  const take = (event: PointerEvent<HTMLElement>, id: string) => {
    // With the capture, this tile keeps getting the pointer's events after the finger leaves it.
    // Losing the capture, on release or cancel, ends the drag.
    event.currentTarget.setPointerCapture(event.pointerId);
    // Moves without a press are recorded too, so the old position must go, or the drag would start
    // from there.
    finger.current = undefined;
    setDragged(id);
  };
  // An effect event sees the latest ids, although the loop restarts only when the dragged tile
  // changes.
  const follow = useEffectEvent(() => {
    if (dragged === undefined || !finger.current) return;
    const { clientX, clientY } = finger.current;
    scrollBy(0, pushAt(clientY, document.documentElement));
    // The captured events name the dragged tile as their target, so the tile under the finger has
    // to be looked up by position.
    const below = document.elementFromPoint(clientX, clientY)?.closest<HTMLElement>("[data-service]");
    const over = below?.dataset["service"];
    // Without the second test, a finger resting on the dragged tile would report an unchanged
    // order in every frame.
    if (over !== undefined && over !== dragged) move(dragged, ids.indexOf(over));
  });
  useEffect(() => {
    let frame = 0;
    const everyFrame = () => {
      follow();
      frame = requestAnimationFrame(everyFrame);
    };
    if (dragged !== undefined) everyFrame();
    return () => cancelAnimationFrame(frame);
  }, [dragged]);
  const onKey = (event: KeyboardEvent, id: string) => {
    const step = steps[event.key];
    if (step === undefined) return;
    // Otherwise the arrow keys would scroll the page as well.
    event.preventDefault();
    move(id, ids.indexOf(id) + step);
  };

  return (
    <KsTileGrid {...tileSize}>
      {entries.map((entry) => (
        <button
          key={entry.id}
          type="button"
          className={styles.movable}
          data-service={entry.id}
          data-dragged={entry.id === dragged || undefined}
          onPointerDown={(event) => take(event, entry.id)}
          onPointerMove={(event) => (finger.current = event)}
          onLostPointerCapture={() => setDragged(undefined)}
          onKeyDown={(event) => onKey(event, entry.id)}
        >
          <ServiceFace entry={entry} />
          <DragIcon className={styles.handle} />
        </button>
      ))}
    </KsTileGrid>
  );
}
