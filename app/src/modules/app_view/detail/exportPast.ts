/*
 * Builds a CSV file from the past of a tile, with a row for each time and a column for each track.
 * Each track is read by itself into a map from time to cell, either as single readings or combined
 * by hour or day. The maps are then joined over all their times, and the result tells whether any
 * track was cut short.
 */
import type { OrvantaClient } from "@kestrin/client";
import { toCsv } from "@/utils/csv";
import { isoDay, isoTime } from "@/utils/format";
import { S } from "@/generated/S";
import { round } from "@/utils/round";
import type { AppWidget } from "../design/AppWidget";
import { toNumbers } from "../live/history";
import type { AppPoint } from "../math/series";
import { plotted } from "../tiles/chart/chartWording";
import { readText } from "../values/codec";
import { appUnitOf } from "../values/units";
import { appLabelOf } from "../values/words";
import type { ChartOptions } from "./ChartOptionsSheet";
import { PastApi } from "./PastApi";
import { regrouped } from "./pastMath";
import type { Period } from "./span";
import type { Track } from "./tracks";

/** A month of a device that reports every ten seconds. */
export const mostExported = 300_000;

interface Wanted {
  readonly widget: AppWidget;
  readonly tracks: readonly Track[];
  readonly period: Period;
  /** Set for numeric readings only. */
  readonly options: ChartOptions | undefined;
}

/**
 * Only this part of the client is needed, so a small substitute will do.
 */
type Client = Pick<OrvantaClient, "getAttributeService">;

const columnOf = async (client: Client, { bind }: Track, { widget, period, options }: Wanted) => {
  // Scaling adds digits that no device has measured.
  const shown = (points: AppPoint[]) =>
    new Map(points.map(([ts, value]) => [ts, round(plotted(widget, value), 6)]));
  // Combined steps stand for the whole period, so isCut is false. Any other choice exports single
  // readings.
  if (options?.every === "hour" || options?.every === "day") {
    const course = await PastApi.course(client, bind, period);
    return { cells: shown(regrouped(course, options.every, options.combine)), isCut: false };
  }
  const { points, isCut } = await PastApi.readings(client, bind, period, mostExported);
  const cells = options
    ? shown(toNumbers(bind, points))
    : new Map(points.map(([ts, value]) => [ts, readText(bind, value)]));
  return { cells, isCut };
};

/** Every reading of a period, or one for each hour or day where the chart shows those. Undefined without any. */
export const exportPast = async (client: Client, wanted: Wanted) => {
  const { widget, tracks, period, options } = wanted;
  // Promise.all keeps the order of the tracks, which the header relies on.
  const columns = await Promise.all(tracks.map((track) => columnOf(client, track, wanted)));
  // Tracks may report at different times: 1 and 3 with 2 and 3 give the rows 1, 2 and 3, with a
  // gap where a track has no reading.
  const times = [...new Set(columns.flatMap(({ cells }) => [...cells.keys()]))].toSorted((a, b) => a - b);
  if (times.length === 0) return undefined;

  const unit = options && appUnitOf(widget);
  const header = [S.aeTime, ...tracks.map(({ label }) => (unit ? `${label} (${unit})` : label))];
  const rows = times.map((ts) => [
    `${isoDay(ts)} ${isoTime(ts)}`,
    ...columns.map(({ cells }) => cells.get(ts)),
  ]);
  // The end isn't part of the period. Without the -1, a file for yesterday would also carry
  // today's date; the set then leaves one date for a single day.
  const days = [...new Set([isoDay(period.from), isoDay(period.to - 1)])];
  return {
    // The byte order mark tells spreadsheets that "°C" is UTF-8.
    file: {
      name: `${[appLabelOf(widget), ...days].join(" ").trim()}.csv`,
      type: "text/csv",
      text: `\uFEFF${toCsv(header, rows)}`,
    },
    isCut: columns.some(({ isCut }) => isCut),
  };
};
