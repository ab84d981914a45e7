import { clamp } from "@/utils/round";
import { AppBox } from "../../layout/AppBox";
import { referenceWidths } from "../../layout/placement";
import type { EditorNow } from "../state/AppEditor";

/** Around the grid, in pixels. */
export const margin = 14;

/** A phone's tiles are laid out in about a phone's width, also on a larger screen. */
const widestPhone = 420;

/** The width of the canvas within its area. */
export const canvasWidth = ({ layout }: EditorNow, areaWidth: number): number =>
  layout === "phone" ? Math.min(areaWidth, widestPhone) : areaWidth;

/** How the cells of a zone lie on the canvas. */
export interface Geometry {
  /** Of one cell, in pixels. */
  readonly column: number;
  readonly row: number;
  /** Tiles are laid out as on their own screen, and drawn at this share of that size. */
  readonly shrink: number;
  /** 1 where columns count from the left, -1 where from the right. */
  readonly direction: 1 | -1;
  /** A drawing that is wider than its zone gets narrower columns, as on the dashboard's page. */
  readonly drawingColumn: number;
}

/** What a drag happens on. */
export interface Stage {
  /** What scrolls. */
  readonly area: HTMLElement;
  readonly geometry: Geometry;
}

export interface Point {
  readonly x: number;
  readonly y: number;
}

/** In pixels, from the corner of the grid where its columns begin. */
export interface Rect {
  readonly start: number;
  readonly top: number;
  readonly width: number;
  readonly height: number;
}

/** As on the dashboard's page: tiles follow the direction of the language, a plant runs from left to right. */
export const isMirrored = ({ hasSymbols }: EditorNow): boolean => document.dir === "rtl" && !hasSymbols;

const textScale = () =>
  clamp(Number.parseFloat(getComputedStyle(document.documentElement).fontSize) / 16, 1, 2);

export const geometryOf = (now: EditorNow, areaWidth: number): Geometry => {
  const { layout, cols, rowH, boxes, drawing, hasSymbols } = now;
  const width = canvasWidth(now, areaWidth) - 2 * margin;
  const shrink = layout === "phone" ? 1 : width / referenceWidths[layout];
  const drawn = AppBox.around([...drawing].flatMap((id) => boxes.get(id) ?? []));
  return {
    column: width / cols,
    row: rowH * (layout === "phone" && !hasSymbols ? textScale() : shrink),
    shrink,
    direction: isMirrored(now) ? -1 : 1,
    drawingColumn: width / (drawing.size > 0 ? Math.max(cols, drawn.x + drawn.w) : cols),
  };
};

export const rectOf = ({ x, y, w, h }: AppBox, geometry: Geometry, isInDrawing: boolean): Rect => {
  const column = isInDrawing ? geometry.drawingColumn : geometry.column;
  return { start: x * column, top: y * geometry.row, width: w * column, height: h * geometry.row };
};

/** By `translate`, so that a tile which is pushed aside glides there without any layout. */
export const placed = (box: AppBox, geometry: Geometry, isInDrawing: boolean) => {
  const { start, top, width, height } = rectOf(box, geometry, isInDrawing);
  return { translate: `${start * geometry.direction}px ${top}px`, width, height };
};
