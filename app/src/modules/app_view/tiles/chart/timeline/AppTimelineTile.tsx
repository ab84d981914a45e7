/*
 * Shows the states of several channels over the same window, as runs or as equal blocks. Text
 * histories are polled and turned into bands, while attributes are read live and get one band over
 * the whole window. Both end up as rows in the order of the series, which is how readings, lists
 * and names are matched. The window ends at the time of the last read, not at the present moment.
 */
import { S } from "@/generated/S";
import { useReadings } from "../../../live/useReading";
import { bandLabel, toBands } from "../../../math/bands";
import { readText } from "../../../values/codec";
import { appLabelOf } from "../../../values/words";
import type { TileProps } from "../../TileProps";
import { countOf, hoursOf } from "../chartSeries";
import { ChartShell } from "../ChartShell";
import { lastHoursText } from "../chartWording";
import { usePolled } from "../useHistories";
import { StateRuns } from "./StateRuns";
import { StatusBlocks } from "./StatusBlocks";
import { mostReadings, stateSeriesOf, type StateRow } from "./timelineRows";

const anHour = 3_600_000;

const lastState = ({ name, bind, bands }: StateRow, end: number) => {
  // A last band that stops before the window does leaves the present state unknown, as when the
  // device has fallen silent.
  const last = bands.at(-1);
  if (!last) return `${name} ${S.avNothingReported}`;
  return `${name} ${last.to < end ? S.cpUnknown : bandLabel(bind, last.state)}`;
};

/** Which state each of several channels was in over the last hours: as runs, or in equal blocks. */
export const AppTimelineTile = ({ widget, live, rangeHours }: TileProps) => {
  const inBlocks = widget.type === "statushistory";
  // A status history covers a day by default, which with its default of 24 blocks makes an hour
  // each.
  const hours = hoursOf(widget, rangeHours, inBlocks ? 24 : 6);
  const series = stateSeriesOf(widget);
  const binds = series.map(({ bind }) => bind);
  const load = usePolled(
    { states: binds.map(({ key, source }) => [key, source]), hours },
    binds.map((bind) => async (now) => {
      // Still returns a list, so that the later series keep their positions.
      if (bind.source === "attribute") return [];
      const points = await live.textHistory(bind, hours, mostReadings);
      // The last state is held only until the device fell silent, or else until now. If the read
      // came back with as many readings as it may, older ones can be missing, and the first band
      // is marked as cut.
      const [first, ...bands] = toBands(points, live.silentSince(bind.deviceId) ?? now);
      return first ? [{ ...first, isCut: points.length >= mostReadings }, ...bands] : [];
    }),
  );
  // An attribute has no history, so its present value stands for the whole time range.
  const attributes = useReadings(
    live,
    binds.map(({ source, key }) => (source === "attribute" ? key : undefined)),
  );

  // Zero until a first read has arrived.
  const end = load.data?.at ?? 0;
  const start = end - Math.round(hours * anHour);
  const rows = series.map((one, place): StateRow => {
    const state = readText(one.bind, attributes[place]?.value);
    return { ...one, bands: state ? [{ from: start, to: end, state }] : (load.data?.lists[place] ?? []) };
  });
  // Rows without bands count as empty only after a failure. After a full read they are drawn,
  // since having no reports is an answer too.
  const hasFailed = load.error !== undefined || load.data?.isPartial === true;

  return (
    <ChartShell
      {...{ widget, load }}
      isBound={series.length > 0}
      isEmpty={hasFailed && rows.every(({ bands }) => bands.length === 0)}
      trailing={lastHoursText(hours)}
      summary={`${appLabelOf(widget)}, ${lastHoursText(hours)}: ${rows.map((row) => lastState(row, end)).join(", ")}`}
    >
      {inBlocks ? (
        <StatusBlocks {...{ rows, start, end }} count={countOf(widget.opts["buckets"], 24, 4, 96)} />
      ) : (
        <StateRuns {...{ rows, start, end }} />
      )}
    </ChartShell>
  );
};
