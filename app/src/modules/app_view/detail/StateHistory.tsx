/*
 * Shows the history of a tile whose value is a state. `useStates` loads the changes of the span,
 * and `isSwitch` picks the view: states in words become a plain list, while on and off get a step
 * chart, the time spent on and the number of starts. The switch view first turns raw values into
 * booleans, on which its chart, figures and list are all built.
 */
import { useMemo } from "react";
import { KsCard, KsFigure, KsFigures } from "@/config/themes";
import { S } from "@/generated/S";
import { dateText, numberText } from "@/utils/format";
import { Chart, type ChartPoint } from "@/widgets/chart/Chart";
import { readingKey } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import type { AppLive } from "../live/AppLive";
import { useReadingAs } from "../live/useReading";
import type { AppPoint } from "../math/series";
import { isOn, readText, stateOf } from "../values/codec";
import { dur } from "../values/formats";
import { choicesOf } from "../values/choicesOf";
import { valueText } from "../values/transform";
import { changesOf, timeOn } from "./pastMath";
import { onOffWords, wordsOfKind } from "./onOffWords";
import { CutNote, LoadedPast, NoReadings, ReadingList } from "./PastParts";
import type { Span } from "./span";
import type { Track } from "./tracks";
import { useStates } from "./usePast";

interface Props {
  widget: AppWidget;
  track: Track;
  span: Span;
  live: AppLive;
  /** True for on and off, false for states in words. */
  isSwitch: boolean;
  /** One of several, each under its name. */
  isNamed: boolean;
}

type States = NonNullable<ReturnType<typeof useStates>["data"]>;

const timeText = (ts: number) => dateText(ts, "day", "seconds24");

/** The history of a tile with states: when it changed, and for a switch how long it was on. */
export const StateHistory = ({ widget, track, span, live, isSwitch, isNamed }: Props) => {
  const { bind } = track;
  // The time since which the device is silent, tied to its last activity. It goes into the load,
  // so the history can take the silence into account.
  const lostAt = useReadingAs(live, readingKey(bind.deviceId, "lastActivityTime"), () =>
    live.silentSince(bind.deviceId),
  );
  const load = useStates(bind, span, lostAt);
  // Tries the tile's own label first, then the binding's name for the state, then the plain text.
  // An empty text counts as missing and falls through to the word for "empty".
  const wordOf = (value: unknown) =>
    choicesOf(widget).find((option) => option.value === valueText(value))?.label ||
    stateOf(bind, value)?.label ||
    readText(bind, value) ||
    S.avBandEmpty;
  return (
    <LoadedPast load={load}>
      {(states) =>
        states.changes.length === 0 ? (
          <NoReadings />
        ) : (
          <>
            {states.isCut && <CutNote />}
            {isSwitch ? (
              <Switching widget={widget} track={track} states={states} />
            ) : (
              <ReadingList titled={!isNamed} points={states.changes} timeText={timeText} valueText={wordOf} />
            )}
          </>
        )
      }
    </LoadedPast>
  );
};

/**
 * Expects at least one change; the caller shows the empty state otherwise.
 */
const Switching = ({ widget, track, states }: Pick<Props, "widget" | "track"> & { states: States }) => {
  const { bind, label, color } = track;
  const { period, until } = states;
  const { changes, series } = useMemo(() => {
    const itsWords = wordsOfKind(widget);
    // Several raw values can mean "on", so they become booleans before changes are sought.
    const ons = changesOf(
      states.changes.map(([ts, value]): AppPoint<boolean> => [ts, isOn(bind, value, itsWords)]),
    );
    // On is 1 and off is 0, which matches the chart's range and serves as the index into `words`.
    const points = ons.map(([ts, on]): ChartPoint => [ts, Number(on)]);
    // Repeats the last state at `until`, or else the line would stop at the last change. Off at
    // 100 and on at 400, with `until` at 1000, gives the points 100/0, 400/1 and 1000/1.
    points.push([states.until, points.at(-1)?.[1]]);
    return { changes: ons, series: [{ points, color, kind: "steps", fill: 0.3 } as const] };
  }, [states, widget, bind, color]);
  const words = useMemo(() => onOffWords(widget, bind), [widget, bind]);
  // Counts up to `until`, the same moment at which the drawn line ends, so chart and figures
  // agree.
  const { onFor, share, starts } = timeOn(changes, until);
  // The first entry is the state the history begins with and has no earlier one to differ from, so
  // the list starts at the second. With a single entry there is no list.
  return (
    <>
      <KsCard padding={12}>
        <Chart
          label={label}
          series={series}
          states={words}
          {...period}
          min={0}
          max={1}
          valueText={(value) => words[value] ?? ""}
          height={150}
        />
      </KsCard>
      <KsFigures columns={2}>
        <KsFigure
          label={S.avOnFor}
          value={dur(onFor)}
          note={`${numberText(share * 100, 0)} % ${S.avOfTheTime}`}
        />
        <KsFigure label={S.avSwitchedOn} value={S.avTimes(starts)} />
      </KsFigures>
      {changes.length > 1 && (
        <ReadingList
          points={changes.slice(1)}
          timeText={timeText}
          valueText={(on) => words[Number(on)] ?? ""}
        />
      )}
    </>
  );
};
