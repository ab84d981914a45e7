import type { JsonObject } from "@kestrin/client";
import { useMemo } from "react";
import * as read from "@/utils/read";
import { readVariable } from "../../design/AppDesign";
import { AppWidget } from "../../design/AppWidget";
import { withVariables } from "../../design/variables";

const readerOf = (storedVariables: unknown, storedUnits: unknown) => {
  const variables = read.objects(storedVariables).flatMap(readVariable);
  const units = storedUnits === "imperial" ? "imperial" : "metric";
  const known = new WeakMap<JsonObject, AppWidget>();
  return (tile: JsonObject) => {
    const widget = known.get(tile) ?? withVariables(AppWidget.fromJson(tile, units), variables);
    known.set(tile, widget);
    return widget;
  };
};

/** The stored tiles as live tiles take them. One that a change left alone stays the same, and isn't drawn again. */
export const useWidgets = ({ variables, units }: JsonObject, tiles: readonly JsonObject[]): AppWidget[] => {
  const widgetOf = useMemo(() => readerOf(variables, units), [variables, units]);
  return useMemo(() => tiles.map(widgetOf), [tiles, widgetOf]);
};
