import type { CSSProperties } from "react";
import { useStore } from "zustand";
import LockIcon from "~icons/material-symbols/lock";
import { appLocked } from "../model/tileOperations";
import { isMovable } from "./choosing";
import { margin, placed, rectOf, type Rect } from "./geometry";
import styles from "./Marks.module.css";
import type { Scene } from "./Scene";

export const handles = ["nw", "n", "ne", "e", "se", "s", "sw", "w"] as const;

/** The side of the square in which a handle can be touched. */
const touchSize = 44;
/** Below this, three handles in a row would overlap. */
const roomForSides = 2.2 * touchSize;
const badgeAbove = 30;

/** On a small tile the handles reach further out than in, and leave its middle to be tapped and moved. */
const outwards = (size: number) => `${Math.max(0, touchSize / 2 - size / 4)}px`;

const Handles = ({ rect: { width, height }, held }: { rect: Rect; held: string | undefined }) => (
  <div
    className={styles.handles}
    style={{ "--out-x": outwards(width), "--out-y": outwards(height) } as CSSProperties}
  >
    {handles
      .filter((handle) => handle.length === 2 || handle === held || Math.min(width, height) > roomForSides)
      .map((handle) => (
        <span key={handle} data-handle={handle} data-held={handle === held || undefined} />
      ))}
  </div>
);

/** The outlines of the selected tiles, where they are or will land, and the handles of a single one. */
export const Marks = ({ editor, now: { selection, drawing, boxes }, geometry, drag }: Scene) => {
  const preview = useStore(drag.preview);
  return selection.map((id) => {
    const box = (preview?.boxes ?? boxes).get(id);
    if (!box) return null;
    const rect = rectOf(box, geometry, drawing.has(id));
    const isLocked = appLocked(editor.tile(id));
    const isMoving = preview?.ids.includes(id) && !preview.handle;
    const isSizable = selection.length === 1 && !drawing.has(id) && isMovable(editor, id);
    return (
      <div
        key={id}
        className={styles.mark}
        style={placed(box, geometry, drawing.has(id))}
        aria-hidden
        data-tile={id}
        data-locked={isLocked || undefined}
        data-sizing={preview?.handle}
        data-moving={isMoving || undefined}
      >
        {isLocked && <LockIcon className={styles.lock} />}
        {isSizable && !isMoving && <Handles rect={rect} held={preview?.handle} />}
        {preview?.handle && (
          <span className={styles.badge} style={{ top: -Math.min(badgeAbove, rect.top + margin) }}>
            <bdi dir="ltr">{`${box.w} × ${box.h}`}</bdi>
          </span>
        )}
      </div>
    );
  });
};
