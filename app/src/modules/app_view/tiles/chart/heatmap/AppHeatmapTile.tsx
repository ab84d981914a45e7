/*
 * Draws one channel's history as a grid of colored cells, one for an hour of a day. The history
 * goes through heatGrid, which yields the cells and their least and greatest value; those two set
 * the colors, the legend's gradient and the range in the footer. A cell's index in the list ties
 * its mark to its tip, so the marks must be drawn in the order of the cells.
 */
import { useMemo } from "react";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { dayOf } from "@/utils/days";
import { dateText, twoDigits } from "@/utils/format";
import { useNow } from "@/utils/useNow";
import { heatGrid } from "../../../math/heatGrid";
import { appColor, inkFor, rampColor } from "../../../values/colors";
import { appLabelOf } from "../../../values/words";
import type { TileProps } from "../../TileProps";
import { countOf } from "../chartSeries";
import { ChartShell } from "../ChartShell";
import { historyText, withUnit } from "../chartWording";
import { TouchTips } from "../TouchTips";
import { useHistories } from "../useHistories";
import styles from "./AppHeatmapTile.module.css";

/**
 * Today has its own word, one to five days ago show in the weekday form, and from six days on the
 * date is used.
 */
const dayName = (daysAgo: number, now: number) =>
  daysAgo === 0 ? S.acToday : dateText(dayOf(now, -daysAgo), daysAgo < 6 ? "weekday" : "day");

export const AppHeatmapTile = ({ widget, live }: TileProps) => {
  const { bind, opts, style } = widget;
  // A week unless the option says otherwise, and between 1 and 31 days. Up to 25 days ask for 600
  // points; 31 days ask for 744, one an hour.
  const days = countOf(opts["days"], 7, 1, 31);
  // With less than a point an hour, some cells would stay empty although the device reported.
  const load = useHistories(live, [{ bind, hours: days * 24, points: Math.max(600, days * 24) }]);
  // By the clock, not by the time of the read: cached data from yesterday must not show as today's.
  const now = useNow("minute");
  const lists = load.data?.lists;
  // The grid is worked out again when the minute changes, even without new data, because its days
  // are counted back from now.
  const { cells, min, max } = useMemo(() => heatGrid(lists?.[0] ?? [], days, now), [lists, days, now]);

  const base = appColor(style.color) ?? inkFor(0);
  // A color from the ramp option comes first. Otherwise the base color is faded between 0.12 and
  // 0.9 by the value's place in the range: with 10 to 30, a value of 20 gets 0.51. If all values
  // are equal, the share is 1, which also avoids dividing by zero.
  const colorOf = (value: number) =>
    rampColor(value, opts["ramp"]) ??
    Ks.fade(base, 0.12 + 0.78 * (max > min ? (value - min) / (max - min) : 1));
  const scale = [0, 0.25, 0.5, 0.75, 1].map((share) => colorOf(min + share * (max - min)));
  const text = (value: number) => withUnit(widget, historyText(widget, value));
  const range = `${text(min)} – ${text(max)}`;
  // Takes the index of a cell. One without a value says that nothing was reported, instead of
  // showing a zero.
  const tipOf = (place: number) => {
    const { hour = 0, value, count = 0 } = cells[place] ?? {};
    const told = value === undefined ? [S.avNothingReported] : [text(value), S.avReadingsCount(count)];
    return [`${twoDigits(hour)}:00`, ...told].join(" · ");
  };

  return (
    <ChartShell
      {...{ widget, load }}
      isBound={bind.key !== undefined}
      isEmpty={cells.every(({ value }) => value === undefined)}
      trailing={S.avLastDays(days)}
      summary={[appLabelOf(widget), S.avLastDays(days), range].join(", ")}
      footer={
        <>
          <i className={styles.scale} style={{ background: `linear-gradient(90deg, ${scale.join()})` }} />
          <bdi dir="ltr">{range}</bdi>
        </>
      }
    >
      <TouchTips tipOf={tipOf}>
        <div className={styles.scroll} tabIndex={-1}>
          <div className={styles.grid}>
            {cells.flatMap(({ day, hour, value }, place) => [
              hour === 0 && <bdi key={day}>{dayName(day, now)}</bdi>,
              <i
                key={`${day} ${hour}`}
                data-place={place}
                data-empty={value === undefined || undefined}
                style={value === undefined ? undefined : { background: colorOf(value) }}
              />,
            ])}
            <p className={styles.hours}>
              {[0, 6, 12, 18, 24].map((hour) => (
                <span key={hour}>{hour}</span>
              ))}
            </p>
          </div>
        </div>
      </TouchTips>
    </ChartShell>
  );
};
