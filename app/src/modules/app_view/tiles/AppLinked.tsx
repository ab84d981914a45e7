import { useCallback, useRef, type MouseEvent, type PointerEvent, type ReactNode } from "react";
import { KsPressable } from "@/config/themes";
import { useLongPress } from "@/config/themes/surfaces/useLongPress";
import * as read from "@/utils/read";
import type { AppWidget } from "../design/AppWidget";
import { appTapOpens } from "../kinds/kindGroups";
import { OpenDetails } from "./OpenDetails";
import styles from "./AppLinked.module.css";
import type { AppNav } from "./TileProps";

/** Elements with a long press of their own: a field selects its text, a button runs for as long as it is held. */
const isHeldForItself = ({ target }: MouseEvent) =>
  target instanceof Element && target.closest("input, textarea, dialog, [data-holds]") !== null;

/** A long press anywhere on a tile. The click that ends it must not switch what lies under the finger. */
const useHold = (onHold: () => void) => {
  const wasHeld = useRef(false);
  const { onClick: _, ...press } = useLongPress(undefined, () => {
    wasHeld.current = true;
    onHold();
  });
  return {
    ...press,
    onPointerDown(event: PointerEvent) {
      wasHeld.current = false;
      if (!isHeldForItself(event)) press.onPointerDown?.(event);
    },
    onContextMenu(event: MouseEvent) {
      if (!isHeldForItself(event)) press.onContextMenu?.(event);
    },
    onClickCapture(event: MouseEvent) {
      if (wasHeld.current && event.detail > 0) event.stopPropagation();
    },
  };
};

interface Props {
  widget: AppWidget;
  nav: AppNav;
  children: ReactNode;
}

/** Adds what a tile has on the dashboard's page: access to its details, and its link to a zone. */
export const AppLinked = ({ widget, nav, children }: Props) => {
  const open = useCallback(() => nav.open(widget), [nav, widget]);
  const hold = useHold(open);
  const navTo = read.text(widget.opts["navTo"]);
  const zone = navTo === undefined ? undefined : nav.zoneOf(navTo);
  const onTap = zone ? () => nav.go(zone.id) : appTapOpens(widget) ? open : undefined;
  return (
    <div className={styles.linked} data-link={zone ? true : undefined} {...hold}>
      <KsPressable withControls role={zone && "link"} onTap={onTap} className={styles.tap}>
        <OpenDetails value={open}>{children}</OpenDetails>
      </KsPressable>
    </div>
  );
};
