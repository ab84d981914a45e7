import * as read from "@/utils/read";
import { AppBinding } from "../../../design/AppBinding";
import type { AppWidget } from "../../../design/AppWidget";
import { bandColor, bandLabel, type StateBand } from "../../../math/bands";
import { furtherSeries } from "../chartSeries";

/** Of each row. What was before them is not shown. */
export const mostReadings = 20_000;

export interface StateSeries {
  readonly bind: AppBinding;
  readonly name: string;
}

export interface StateRow extends StateSeries {
  readonly bands: readonly StateBand[];
}

export interface TimeWindow {
  readonly start: number;
  readonly end: number;
}

/** Unlike a chart's, these keep their whole binding, and with it the names and colours of their states. */
export const stateSeriesOf = (widget: AppWidget): StateSeries[] =>
  [
    { bind: widget.bind, label: widget.style.label },
    ...furtherSeries(widget).map((json) => ({ bind: AppBinding.fromJson(json), label: json["label"] })),
  ]
    .filter(({ bind }) => bind.key !== undefined)
    .map(({ bind, label }) => ({ bind, name: read.text(label) ?? bind.channel ?? "" }));

/** A stretch of a bar. Its place and width are shares of the window. */
interface Run {
  readonly state: string;
  readonly lasted: number;
  readonly left: number;
  readonly width: number;
}

export const narrowestRun = 0.004;

/** A short state is widened until it can be seen. One that would lie wholly under such a one is left out. */
export const runsOf = (bands: readonly StateBand[], { start, end }: TimeWindow): Run[] => {
  const span = Math.max(1, end - start);
  const runs: Run[] = [];
  let covered = 0;
  for (const { from, to, state } of bands) {
    const lasted = Math.min(to, end) - Math.max(from, start);
    const left = (Math.max(from, start) - start) / span;
    if (lasted <= 0 || left + lasted / span <= covered) continue;
    const width = Math.max(narrowestRun, lasted / span);
    // A short state right after a long one must not count as covered by rounding.
    covered = width === narrowestRun ? left + width : 0;
    runs.push({ state, lasted, left: Math.min(left, 1 - width), width });
  }
  return runs;
};

/** The window in equal parts, each with the state of the band that filled most of it; the earlier of two equal. */
export const blocksOf = (bands: readonly StateBand[], { start, end }: TimeWindow, count: number) =>
  Array.from({ length: count }, (_, place) => {
    const [from, to] = [place, place + 1].map((edge) =>
      Math.round(start + (edge * (end - start)) / count),
    ) as [number, number];
    let [longest, state] = [0, undefined as string | undefined];
    for (const band of bands) {
      const overlap = Math.min(to, band.to) - Math.max(from, band.from);
      if (overlap > longest) [longest, state] = [overlap, band.state];
    }
    return { from, to, state };
  });

export const stateAt = (bands: readonly StateBand[], time: number): string | undefined =>
  bands.find(({ from, to }) => from <= time && time <= to)?.state;

/** The first eight states, each named and coloured as in the row that showed it first. */
export const legendOf = (rows: readonly StateRow[]) => {
  const seen = new Map<string, AppBinding>();
  for (const { bind, bands } of rows)
    for (const { state } of bands) if (seen.size < 8 && !seen.has(state)) seen.set(state, bind);
  return [...seen].map(([state, bind]) => ({ color: bandColor(bind, state), label: bandLabel(bind, state) }));
};
