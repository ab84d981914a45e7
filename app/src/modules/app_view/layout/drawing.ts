import type { AppWidget } from "../design/AppWidget";
import type { AppZone } from "../design/AppZone";
import { groupOf } from "../kinds/kindGroups";
import { AppBox } from "./AppBox";

type Tiles = Pick<AppZone, "widgets">;

export const isSymbol = ({ type }: AppWidget): boolean => groupOf(type) === "symbol";

/**
 * A plant drawing stays in one piece on every screen: its symbols, and the tiles that stand among them. Undefined
 * for a zone without symbols.
 */
export const appZoneParts = ({ widgets }: Tiles): { drawing: AppWidget[]; rest: AppWidget[] } | undefined => {
  const symbols = widgets.filter(isSymbol);
  if (symbols.length === 0) return undefined;
  const bounds = AppBox.around(symbols);
  const belongs = (widget: AppWidget) => isSymbol(widget) || AppBox.overlaps(widget, bounds);
  return { drawing: widgets.filter(belongs), rest: widgets.filter((widget) => !belongs(widget)) };
};

export const readingOrder = (widgets: readonly AppWidget[]): AppWidget[] =>
  widgets.toSorted((a, b) => a.z - b.z || a.y - b.y || a.x - b.x);
