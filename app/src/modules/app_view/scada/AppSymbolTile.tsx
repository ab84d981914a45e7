/*
 * Draws a plant widget as label, SVG and state text, and decides what a tap on it does. The hook
 * useSymbol turns the widget and its live value into what the drawing and the text show, while
 * drawingTable supplies the drawing. The same content then goes into a switch button, a button
 * that opens the details, or a plain figure, tested in that order.
 */
import type { CSSProperties } from "react";
import OfflineIcon from "~icons/material-symbols/cloud-off-outline-rounded";
import { OutputState } from "@/modules/device/OutputState";
import { isControlKind } from "../kinds/kindGroups";
import { appKindName } from "../kinds/kindNames";
import { maySend } from "../live/useCommand";
import { useFlip } from "../live/useFlip";
import { useOpenDetails } from "../tiles/OpenDetails";
import type { TileProps } from "../tiles/TileProps";
import styles from "./AppSymbolTile.module.css";
import { drawingTable, type DrawnKind } from "./drawings/drawingTable";
import materials from "./materials.module.css";
import { useSymbol } from "./useSymbol";

/** A piece of plant between its name and its state. A tap switches a machine or a valve, and opens any other. */
export const AppSymbolTile = ({ widget, live, control }: TileProps) => {
  const { on, isKnown, share, marks, text, label, isOffline, look } = useSymbol(widget, live);
  const flip = useFlip(widget);
  const openDetails = useOpenDetails();
  // An entry without a height means 100. A tank's 140 gives a viewBox of 0 0 100 140 and a --tall
  // of 1.4. The cast is unchecked, so a type without an entry throws here.
  const [Drawing, height = 100] = drawingTable[widget.type as DrawnKind];
  // With an empty label the kind's name still serves the aria-label, though the visible span stays
  // empty.
  const name = label || appKindName(widget.type);
  const frame = { ...look, className: `${materials.materials} ${styles.symbol}` };

  const content = (
    <>
      <span className={styles.label}>{label && <bdi>{label}</bdi>}</span>
      <svg viewBox={`0 0 100 ${height}`} style={{ "--tall": height / 100 } as CSSProperties} aria-hidden>
        <Drawing on={on} share={share} marks={marks} />
      </svg>
      {text && (
        <span className={styles.state}>
          {isOffline && <OfflineIcon />}
          <bdi>{text}</bdi>
          <OutputState state={flip.state} />
        </span>
      )}
    </>
  );

  // This returns before the details are considered, so a control bound to an rpc stays a switch
  // even when maySend refuses it.
  if (isControlKind(widget.type) && widget.bind.rpc !== undefined) {
    const maySwitch = maySend(widget, control);
    return (
      <button
        type="button"
        role="switch"
        aria-label={name}
        aria-checked={on}
        aria-busy={flip.isBusy}
        // Not `disabled`, which would swallow the long press that opens the details.
        aria-disabled={!maySwitch}
        onClick={maySwitch ? () => flip.turn(isKnown ? on : undefined) : undefined}
        {...frame}
      >
        {content}
      </button>
    );
  }
  // With a link to a zone, a tap follows that instead.
  const opens = openDetails && widget.bind.key !== undefined && widget.opts["navTo"] == null;
  return opens ? (
    <button type="button" aria-label={`${name}, ${text}`} onClick={openDetails} {...frame}>
      {content}
    </button>
  ) : (
    <figure aria-label={name} {...frame}>
      {content}
    </figure>
  );
};
