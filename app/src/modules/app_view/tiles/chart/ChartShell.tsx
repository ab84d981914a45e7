/*
 * Lays out a chart tile: a head with the names, values and a button for the details, and below it
 * the drawing. What it doesn't use itself goes on to the history state, which shows the children
 * only when there is something to draw. Assistive technology gets the summary as the label of one
 * image instead of the drawing's parts.
 */
import type { ComponentProps, ReactNode } from "react";
import OpenIcon from "~icons/material-symbols/open-in-full-rounded";
import { S } from "@/generated/S";
import type { AppWidget } from "../../design/AppWidget";
import { appUnitOf } from "../../values/units";
import { appLabelOf } from "../../values/words";
import { useOpenDetails } from "../OpenDetails";
import { AppSurface } from "../frame/AppTile";
import { AppFigure } from "../kit/AppFigure";
import { TileName } from "../kit/TileName";
import styles from "./ChartShell.module.css";
import { HistoryState } from "./HistoryState";

/**
 * Takes over the props of the history state, so a chart passes its load and its flags here and
 * they travel on in the rest object.
 */
interface Props extends ComponentProps<typeof HistoryState> {
  widget: AppWidget;
  subtitle?: string | undefined;
  /** Beside the title. */
  trailing?: string | undefined;
  /** The newest value, beside the title. */
  figure?: string | undefined;
  /**
   * Sits inside the labelled image but outside the hidden drawing. An image's content isn't read
   * out separately, so the summary has to cover what the footer says.
   */
  footer?: ReactNode;
  /** Read out in place of the chart. */
  summary: string;
}

/** The frame of every chart tile: its title, the way to its details, and the chart or why there is none. */
export const ChartShell = ({
  widget,
  subtitle,
  trailing,
  figure,
  footer,
  summary,
  children,
  ...state
}: Props) => {
  // Undefined where no details can be opened, and then the button is left out.
  const open = useOpenDetails();
  return (
    <AppSurface className={styles.shell}>
      <div className={styles.head}>
        <div className={styles.names}>
          <span className={styles.name}>
            <TileName text={appLabelOf(widget)} />
          </span>
          {subtitle && <span className={styles.subtitle}>{subtitle}</span>}
        </div>
        {trailing && <div className={styles.trailing}>{trailing}</div>}
        {figure && (
          <div className={styles.trailing} data-figure>
            <AppFigure text={figure} unit={appUnitOf(widget)} size={19} align="end" />
          </div>
        )}
        {open && (
          <button
            type="button"
            className={styles.open}
            aria-label={`${S.avOpenFull}: ${appLabelOf(widget)}`}
            title={S.avOpenFull}
            onClick={open}
          >
            <OpenIcon />
          </button>
        )}
      </div>
      <HistoryState {...state}>
        {/* oxlint-disable-next-line jsx-a11y/prefer-tag-over-role -- an <img> can't hold the drawing */}
        <div role="img" aria-label={summary} className={styles.body}>
          <div aria-hidden className={styles.drawing}>
            {children}
          </div>
          {footer && <div className={styles.footer}>{footer}</div>}
        </div>
      </HistoryState>
    </AppSurface>
  );
};
