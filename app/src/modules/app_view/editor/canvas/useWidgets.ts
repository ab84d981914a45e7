import type { JsonObject } from "@kestrin/client";
import { useMemo } from "react";
import * as read from "@/utils/read";
import { readVariable } from "../../design/AppDesign";
import { AppWidget } from "../../design/AppWidget";
import { withVariables } from "../../design/variables";
import { idOf } from "../model/draft";

const placeKeys = new Set(["x", "y", "m", "t"]);

const sameButForPlace = (a: JsonObject, b: JsonObject) =>
  a === b || Object.keys({ ...a, ...b }).every((key) => placeKeys.has(key) || a[key] === b[key]);

const readerOf = (storedVariables: unknown, storedUnits: unknown) => {
  const variables = read.objects(storedVariables).flatMap(readVariable);
  const units = storedUnits === "imperial" ? "imperial" : "metric";
  const known = new Map<string, AppWidget>();
  return (tile: JsonObject) => {
    const before = known.get(idOf(tile));
    if (before && sameButForPlace(before.json, tile)) return before;
    const widget = withVariables(AppWidget.fromJson(tile, units), variables);
    known.set(widget.id, widget);
    return widget;
  };
};

/**
 * The stored tiles as live tiles. One that has only been moved stays the same object and isn't rendered again, so
 * take the boxes from the zone, not from here.
 */
export const useWidgets = ({ variables, units }: JsonObject, tiles: readonly JsonObject[]): AppWidget[] => {
  const widgetOf = useMemo(() => readerOf(variables, units), [variables, units]);
  return useMemo(() => tiles.map(widgetOf), [tiles, widgetOf]);
};
