/*
 * Draws a pipe as two SVG strokes along one route, a wall and a bore, with moving strips of dashes
 * laid over them as plain elements. Inside a drawing the caller passes `laid`; otherwise the tile
 * makes a route for its own size. Box and corners share one system of grid cells, which the view
 * box stretches to the figure.
 */
import type { CSSProperties } from "react";
import { S } from "@/generated/S";
import { memo } from "@/utils/locale/memo";
import type { AppBox } from "../layout/AppBox";
import type { TileProps } from "../tiles/TileProps";
import styles from "./AppPipeTile.module.css";
import materials from "./materials.module.css";
import { pipeRoute, type Corner } from "./pipeRoute";
import { useSymbol } from "./useSymbol";

export interface Laid {
  readonly box: AppBox;
  readonly route: readonly Corner[];
}

/**
 * The route gets the same box as the view box, so both agree on where the pipe lies.
 */
const alone = (box: AppBox): Laid => ({ box, route: pipeRoute({ ...box, isPipe: true }) });

const percent = (cells: number, of: number) => `${(100 * cells) / of}%`;

/**
 * A strip of dashes for each straight section. The compositor can animate these by itself, unlike the dashes of a
 * stroke.
 */
const Flow = ({ box, route }: Laid) =>
  route.slice(1).map(([toX, toY], place) => {
    // `slice(1)` shifts the places by one, so `route[place]` is the corner where this section
    // starts. A route of three corners gives two strips.
    const [x, y] = route[place]!;
    // In a box at 2,1 of 4 by 2 cells, a section from 2.5,1.5 to 5.5,1.5 gets left 12.5%, top 25%
    // and length 75%, with 1 along and 0 down.
    const style = {
      left: percent(Math.min(x, toX) - box.x, box.w),
      top: percent(Math.min(y, toY) - box.y, box.h),
      "--length": y === toY ? percent(Math.abs(toX - x), box.w) : percent(Math.abs(toY - y), box.h),
      "--along": `${Math.sign(toX - x)}`,
      "--down": `${Math.sign(toY - y)}`,
    } as CSSProperties;
    const stretch = `${x} ${y} ${toX} ${toY}`;
    return <span key={stretch} className={styles.flow} data-upright={y !== toY || undefined} style={style} />;
  });

/** A pipe whose content moves while its channel is on. In a drawing it reaches beyond its box. */
export const AppPipeTile = memo(({ widget, live, laid }: TileProps & { laid?: Laid }) => {
  const { text, label, look } = useSymbol(widget, live);
  // At least one cell each way, because the percentages divide by these sizes and an SVG with an
  // empty view box draws nothing.
  const { box, route } = laid ?? alone({ x: 0, y: 0, w: Math.max(1, widget.w), h: Math.max(1, widget.h) });
  // Corners turn into "x,y" when joined, so two of them give "M0,1L4,1".
  const d = `M${route.join("L")}`;
  const cells = {
    viewBox: `${box.x} ${box.y} ${box.w} ${box.h}`,
    preserveAspectRatio: "none",
    "aria-hidden": true,
  };
  return (
    <figure
      aria-label={[label || S.lbkPipe, text].filter(Boolean).join(", ")}
      {...look}
      className={`${materials.materials} ${styles.pipe}`}
    >
      <svg {...cells}>
        <path className={styles.wall} d={d} />
      </svg>
      <svg {...cells}>
        <path className={styles.bore} d={d} />
      </svg>
      <Flow box={box} route={route} />
      {widget.style.label && <bdi>{widget.style.label}</bdi>}
    </figure>
  );
});
