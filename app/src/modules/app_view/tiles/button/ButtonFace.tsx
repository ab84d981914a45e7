/*
 * Draws the inside of a button tile, an icon disc beside a name and a note, and picks the tint to
 * go with it. It keeps no state and handles no press: the button around it passes in whether the
 * disc is enabled or sending.
 */
import { createElement, type ReactNode } from "react";
import BellIcon from "~icons/material-symbols/notifications-active-rounded";
import PlayIcon from "~icons/material-symbols/play-arrow-rounded";
import PowerIcon from "~icons/material-symbols/power-settings-new-rounded";
import { Ks, KsSpinner } from "@/config/themes";
import type { AppWidget } from "../../design/AppWidget";
import { appColor } from "../../values/colors";
import { chosenIcon } from "../../values/tileIcons";
import { appLabelOf } from "../../values/words";
import { TileName } from "../kit/TileName";
import styles from "./ButtonFace.module.css";

/**
 * The widget's own colour wins over everything. A doorbell stays amber whatever the accent, while
 * a scene turns violet only when no accent is given.
 */
export const buttonTint = ({ type, style }: AppWidget, accent: string | undefined): string =>
  appColor(style.color) ??
  (type === "doorbell" ? "#f59e0b" : (accent ?? (type === "scene" ? Ks.palette.violet : Ks.palette.accent)));

interface Props {
  widget: AppWidget;
  isEnabled: boolean;
  isSending?: boolean;
  /** A line under the name. */
  children: ReactNode;
}

export const ButtonFace = ({ widget, isEnabled, isSending, children }: Props) => {
  const usual = widget.type === "doorbell" ? BellIcon : widget.type === "scene" ? PlayIcon : PowerIcon;
  // An icon chosen for the widget replaces the one for its type, and the spinner replaces both
  // while sending.
  const glyph = chosenIcon(widget) ?? usual;
  return (
    <>
      <span className={styles.disc} data-enabled={isEnabled || undefined}>
        {isSending ? <KsSpinner size={22} /> : createElement(glyph, { "aria-hidden": true })}
      </span>
      <span className={styles.words}>
        <span className={styles.label}>
          <TileName text={appLabelOf(widget)} />
        </span>
        <span className={styles.note}>{children}</span>
      </span>
    </>
  );
};
