/*
 * Reads one channel's history, drops the times, and lets histogram sort the values into ranges,
 * whose counts become bar heights. The mean and the number of readings come from the same call, so
 * footer, summary and bars describe the same data. Until a read has arrived it works on an empty
 * list.
 */
import { S } from "@/generated/S";
import { histogram } from "../../../math/histogram";
import { highest } from "../../../math/series";
import { appColor } from "../../../values/colors";
import { numberOrNull } from "../../../values/numbers";
import { appLabelOf } from "../../../values/words";
import type { TileProps } from "../../TileProps";
import { countOf, hoursOf } from "../chartSeries";
import { ChartShell } from "../ChartShell";
import { historyText, withUnit } from "../chartWording";
import { TouchTips } from "../TouchTips";
import { useHistories } from "../useHistories";
import styles from "./AppHistogramTile.module.css";

/** How often a reading lay in each of several equal ranges. */
export const AppHistogramTile = ({ widget, live, rangeHours }: TileProps) => {
  const { bind, opts, style } = widget;
  const hours = hoursOf(widget, rangeHours);
  const load = useHistories(live, [{ bind, hours }]);
  // Between 2 and 60 bins, 12 by default. An unusable min or max option is passed on as undefined.
  const { bins, mean, count } = histogram(
    load.data?.lists[0]?.map(([, value]) => value) ?? [],
    countOf(opts["bins"], 12, 2, 60),
    numberOrNull(opts["min"]),
    numberOrNull(opts["max"]),
  );
  // At least 1, so that the heights below never divide by zero. The fullest bin fills the height:
  // with counts of 3 and 12 the bars reach 25% and 100%. Empty bins keep a stub of 2%.
  const most = Math.max(1, highest(bins.map((bin) => bin.count)));
  const text = (value: number) => historyText(widget, value);
  // No mean means no footer, and the summary then leaves that part out too.
  const footer =
    mean === undefined ? undefined : S.avMeanLast(withUnit(widget, text(mean)), Math.round(hours));
  // An index without a bin gives undefined, hence no text.
  const tipOf = (place: number) => {
    const bin = bins[place];
    return bin && `${text(bin.from)} – ${text(bin.to)}: ${bin.count}`;
  };

  return (
    <ChartShell
      {...{ widget, load }}
      footer={footer && <bdi>{footer}</bdi>}
      isBound={bind.key !== undefined}
      isEmpty={count === 0}
      trailing={load.data && S.avReadingsCount(count)}
      summary={[appLabelOf(widget), S.avReadingsCount(count), footer].filter(Boolean).join(", ")}
    >
      <TouchTips tipOf={tipOf}>
        <div className={styles.bars} style={{ color: appColor(style.color) ?? "#7bd948" }}>
          {[...bins.entries()].map(([place, bin]) => (
            <i
              key={place}
              data-place={place}
              data-empty={bin.count === 0 || undefined}
              style={{ height: `${Math.max(2, (100 * bin.count) / most)}%` }}
            />
          ))}
        </div>
        <div className={styles.edges}>
          <span>{bins[0] && text(bins[0].from)}</span>
          <span>{bins[0] && text(bins.at(-1)!.to)}</span>
        </div>
      </TouchTips>
    </ChartShell>
  );
};
