/*
 * Draws the past of a measured value as a chart with key figures beneath. `useCourses` loads the
 * tracks and, for a comparison, the period before; `seriesOf` turns them into lines, bars or a
 * band. The figures come from the loaded courses, whatever grouping the chart uses. A single track
 * also gets a list of its values, made from the same points as the chart.
 */
import { Fragment, useMemo } from "react";
import { KsCard, KsFigure, KsFigures, KsSectionHeader } from "@/config/themes";
import { S } from "@/generated/S";
import { dayOf } from "@/utils/days";
import { afterNumber, dateText } from "@/utils/format";
import { Chart, type ChartSeries } from "@/widgets/chart/Chart";
import type { AppWidget } from "../design/AppWidget";
import type { AppPoint } from "../math/series";
import { plottedText, withUnit } from "../tiles/chart/chartWording";
import { levelColor } from "../values/colors";
import { appUnitOf } from "../values/units";
import { appLabelOf } from "../values/words";
import type { ChartOptions } from "./ChartOptionsSheet";
import { figuresOf, regrouped } from "./pastMath";
import { CutNote, LoadedPast, NoReadings, ReadingList } from "./PastParts";
import type { Span } from "./span";
import { countsUp, limitsOf } from "./subject";
import type { Track } from "./tracks";
import { useCourses, type Courses } from "./usePast";

interface Props {
  widget: AppWidget;
  tracks: readonly Track[];
  span: Span;
  options: ChartOptions;
}

type Past = Courses["each"][number];

/**
 * Raw readings win whenever they were loaded. Otherwise hours and days are regrouped from the
 * course, and the remaining case takes its average, minimum or maximum as it stands.
 */
const pointsOf = ({ course, readings }: Past, { every, combine }: ChartOptions) =>
  readings ?? (every === "hour" || every === "day" ? regrouped(course, every, combine) : course[combine]);

/**
 * `tracks` and `each` are matched by position, so both must keep the same order.
 */
const seriesOf = ({ period, each, before }: Courses, tracks: readonly Track[], options: ChartOptions) => {
  const isAlone = each.length === 1;
  const kind = options.every === "day" ? "bars" : "straight";
  // Means flatten the peaks, which the band around them still shows.
  const hasBand = isAlone && options.every === "auto" && options.combine === "avg";
  // A lone series gets either the band or a light fill. Several series get neither, since their
  // areas would cover one another.
  const series = each.map((past, place): ChartSeries => ({
    label: tracks[place]?.label,
    color: tracks[place]?.color,
    kind,
    points: pointsOf(past, options),
    band: hasBand ? { low: past.course.min, high: past.course.max } : undefined,
    fill: isAlone && !hasBand ? 0.2 : 0,
  }));
  if (!before) return series;
  // Moves the earlier period onto the current time axis. If the periods start at 1000 and 400, a
  // point at 500 is drawn at 1100. Points that land at or past the end of the current period are
  // dropped, as the earlier one may reach further.
  const points = pointsOf(before, options)
    .map(([ts, value]): AppPoint => [ts + period.from - before.period.from, value])
    .filter(([ts]) => ts < period.to);
  return [
    ...series,
    { label: S.avPreviousPeriod, color: "var(--ks-text-lo)", kind, dashed: true, points } as const,
  ];
};

/** The past of what is measured: its chart, its figures and its values. */
export const NumberHistory = (props: Props) => (
  <LoadedPast load={useCourses(props.widget, props.tracks, props.span, props.options)}>
    {(courses) => <Drawn courses={courses} {...props} />}
  </LoadedPast>
);

const Drawn = ({ courses, widget, tracks, span, options }: Props & { courses: Courses }) => {
  const { period, each, before } = courses;
  // Kept between renders, because regrouping walks through the points again.
  const series = useMemo(() => seriesOf(courses, tracks, options), [courses, tracks, options]);
  // The chart plots converted values, so its lines use `shown`, while an alert uses `reported`.
  const limits = useMemo(
    () => limitsOf(widget).map(({ shown, level }) => ({ value: shown, color: levelColor(level) })),
    [widget],
  );
  // The earlier period counts too: if it has points and the current one has none, the chart is
  // still drawn.
  if (series.every(({ points }) => points.length === 0)) return <NoReadings />;

  const unit = appUnitOf(widget);
  const text = (value: number) => plottedText(widget, value);
  // Adds a plus to a rise. A fall brings its own minus and zero stays bare: "+5", "-2", "0".
  const signed = (value: number) => (value > 0 ? `+${text(value)}` : text(value));
  const valueText = (value: number) => withUnit(widget, text(value));
  // Bars stand for whole days and need no time. Single readings can lie seconds apart and so show
  // seconds.
  const timeText = (ts: number) =>
    options.every === "day"
      ? dateText(ts, "weekdayDate")
      : dateText(ts, "day", options.every === "reading" ? "seconds24" : "time24");
  // The fourth figure depends on the tile: a counter has a total, anything else a signed change
  // from which the direction can be read.
  const shownFigures = [
    ["min", S.avMin, text],
    ["avg", S.avAvg, text],
    ["max", S.avMax, text],
    countsUp(widget) ? (["total", S.avTotal, text] as const) : (["change", S.avChange, signed] as const),
  ] as const;

  // The axis starts at the first point if that lies before the period, as a step may begin
  // earlier; without points, Infinity leaves the period's start. For days, the 1 ms taken off the
  // end keeps a period that closes at midnight from adding the next day. The reading list is keyed
  // by the span, so a new span starts it short again.
  return (
    <>
      <KsCard padding={12}>
        <Chart
          label={appLabelOf(widget)}
          series={series}
          limits={options.showsLimits ? limits : undefined}
          from={Math.min(period.from, series[0]?.points[0]?.[0] ?? Infinity)}
          to={options.every === "day" ? dayOf(period.to - 1) : period.to}
          unit={afterNumber(unit)}
          valueText={valueText}
          xText={timeText}
          height="clamp(240px, 36dvh, 340px)"
        />
      </KsCard>
      {each.some(({ isCut }) => isCut) && <CutNote />}
      {each.map(({ course }, place) => {
        // The earlier period holds one course, which belongs to the first track, so the other
        // tracks show no comparison. Figures can be missing, and their values then stay empty.
        const [figures, earlier] = [
          figuresOf(course),
          place === 0 && before ? figuresOf(before.course) : undefined,
        ];
        return (
          <Fragment key={tracks[place]?.bind.key}>
            {each.length > 1 && <KsSectionHeader title={tracks[place]?.label ?? ""} />}
            <KsFigures>
              {shownFigures.map(([name, label, write]) => (
                <KsFigure
                  key={name}
                  label={label}
                  value={figures && write(figures[name])}
                  unit={unit}
                  note={earlier && `${S.avPreviousPeriod}: ${write(earlier[name])}`}
                />
              ))}
            </KsFigures>
          </Fragment>
        );
      })}
      {each.length === 1 && each[0] && (
        <ReadingList
          key={JSON.stringify(span)}
          points={pointsOf(each[0], options)}
          timeText={timeText}
          valueText={valueText}
        />
      )}
    </>
  );
};
