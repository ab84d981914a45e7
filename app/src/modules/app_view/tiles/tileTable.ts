/*
 * Maps the kind of a widget to a function that imports its tile on demand. A lookup tries the kind
 * itself, then the group of the kind, and ends at the reading tile, so it gives a loader for any
 * string. Looking up loads nothing, and the same kind gives the same function each time, so
 * loaders can be compared by identity. The table of groups is partial: a group that is left out
 * still compiles, and its kinds show as readings unless they have an entry of their own.
 */
import type { ComponentType } from "react";
import type { KindGroup, KindKey } from "../kinds/catalogue";
import { groupOf } from "../kinds/kindGroups";
import type { TileProps } from "./TileProps";

/** Fetches the code of a tile when a design first shows one. */
export type LoadTile = () => Promise<ComponentType<TileProps>>;

/**
 * Named because the group of readings and the last fallback of `tileOf` share it. Calling it again
 * gives the same component, as a module is evaluated once however often it is imported.
 */
const readingTile: LoadTile = async () => (await import("./reading/AppReadingTile")).AppReadingTile;
const timelineTile: LoadTile = async () => (await import("./chart/timeline/AppTimelineTile")).AppTimelineTile;

/** The tile that draws all kinds of a group. */
const byGroup: Partial<Record<KindGroup, LoadTile>> = {
  reading: readingTile,
  // The import stands inside the function, so the module is asked for only when the loader is
  // called. A static import of the same module at the top would load it together with this table.
  status: async () => (await import("./status/AppStatusTile")).AppStatusTile,
  gauge: async () => (await import("./gauge/AppGaugeTile")).AppGaugeTile,
  button: async () => (await import("./button/AppButtonTile")).AppButtonTile,
  levelControl: async () => (await import("./level/AppLevelTile")).AppLevelTile,
  moreControl: async () => (await import("./more/AppMoreControlTile")).AppMoreControlTile,
  meter: async () => (await import("./meter/AppMeterTile")).AppMeterTile,
  // A "trafficlight" doesn't get here whatever its group is, since `tileOf` asks `byKind` first.
  lamp: async () => (await import("./lamp/AppLampTile")).AppLampTile,
  display: async () => (await import("./display/AppDisplayTile")).AppDisplayTile,
  // Serves only the kinds of this group that `byKind` doesn't name.
  chart: async () => (await import("./chart/series/AppSeriesChartTile")).AppSeriesChartTile,
  symbol: async () => (await import("../scada/AppScadaTile")).AppScadaTile,
  switch: async () => (await import("./switch/AppSwitchTile")).AppSwitchTile,
};

/** Kinds that have another tile than the rest of their group. */
const byKind = new Map<KindKey, LoadTile>([
  ["trafficlight", async () => (await import("./lamp/AppTrafficLightTile")).AppTrafficLightTile],
  ["multichart", async () => (await import("./chart/series/AppMultiChartTile")).AppMultiChartTile],
  ["pie", async () => (await import("./chart/pie/AppPieTile")).AppPieTile],
  ["histogram", async () => (await import("./chart/histogram/AppHistogramTile")).AppHistogramTile],
  ["heatmap", async () => (await import("./chart/heatmap/AppHeatmapTile")).AppHeatmapTile],
  ["statetimeline", timelineTile],
  ["statushistory", timelineTile],
  ["text", async () => (await import("./text/AppTextLabelTile")).AppTextLabelTile],
  ["line", async () => (await import("./text/AppLineTile")).AppLineTile],
  ["panel", async () => (await import("./text/AppPanelTile")).AppPanelTile],
  ["message", async () => (await import("./text/AppMessageTile")).AppMessageTile],
  ["jsonview", async () => (await import("./text/AppJsonTile")).AppJsonTile],
  ["richtext", async () => (await import("./text/AppRichTextTile")).AppRichTextTile],
  ["log", async () => (await import("./log/AppLogTile")).AppLogTile],
  ["console", async () => (await import("./console/AppConsoleTile")).AppConsoleTile],
  ["table", async () => (await import("./table/AppTableTile")).AppTableTile],
  ["alarms", async () => (await import("./alarms/AppAlarmsTile")).AppAlarmsTile],
  ["area", async () => (await import("./summary/AppAreaTile")).AppAreaTile],
  ["fleetsummary", async () => (await import("./summary/AppFleetTile")).AppFleetTile],
  ["camera", async () => (await import("./camera/AppCameraTile")).AppCameraTile],
  ["iframe", async () => (await import("./embed/AppEmbedTile")).AppEmbedTile],
  ["qrcode", async () => (await import("./qr/AppQrTile")).AppQrTile],
  ["weather", async () => (await import("./weather/AppWeatherTile")).AppWeatherTile],
  ["floorplan", async () => (await import("./place/AppFloorPlanTile")).AppFloorPlanTile],
  ["sitemap", async () => (await import("./place/AppSiteMapTile")).AppSiteMapTile],
  ["gpsmap", async () => (await import("./place/AppGpsMapTile")).AppGpsMapTile],
]);

/** A kind that neither table names shows its reading. */
export const tileOf = (kind: string): LoadTile =>
  byKind.get(kind as KindKey) ?? byGroup[groupOf(kind)] ?? readingTile;
