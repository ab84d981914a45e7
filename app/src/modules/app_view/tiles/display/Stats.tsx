/*
 * Shows the lowest, mean and highest value of a widget's history over the chosen hours. Three
 * requests go out together: the plain series, and one point each for the minimum and the maximum.
 * HistoryState gets the load and decides what stands in for the figures.
 */
import { S } from "@/generated/S";
import { highest, lowest, mean } from "../../math/series";
import { appUnitOf } from "../../values/units";
import { hoursOf } from "../chart/chartSeries";
import { historyText } from "../chart/chartWording";
import { HistoryState } from "../chart/HistoryState";
import { useHistories } from "../chart/useHistories";
import { AppFigure } from "../kit/AppFigure";
import type { TileProps } from "../TileProps";
import styles from "./Display.module.css";

export const Stats = ({ widget, live, rangeHours }: TileProps) => {
  const wanted = { bind: widget.bind, hours: hoursOf(widget, rangeHours) };
  // Averages flatten the peaks, and the tile's details show the real ones.
  const ends = (["MIN", "MAX"] as const).map((agg) => ({ ...wanted, points: 1, agg }));
  const load = useHistories(live, [wanted, ...ends]);
  // The lists are read in the order of the requests, so the plain series must stay first. Before
  // data has come, values is empty.
  const [values = [], ...others] = load.data?.lists.map((list) => list.map(([, value]) => value)) ?? [];
  // The extremes use all three lists, the mean only the series: with averages of 18 and 22, a MIN
  // of 15 and a MAX of 27, the figures are 15, 20 and 27.
  const all = [values, ...others].flat();
  const figures = [
    [S.avMin, lowest(all)],
    [S.avAvg, mean(values)],
    [S.avMax, highest(all)],
  ] as const;
  return (
    <HistoryState load={load} isBound={widget.bind.key !== undefined} isEmpty={values.length === 0}>
      <span className={styles.stats}>
        {figures.map(([name, value]) => (
          <span key={name}>
            <span className={styles.statName}>{name}</span>
            <AppFigure text={historyText(widget, value)} unit={appUnitOf(widget)} />
          </span>
        ))}
      </span>
    </HistoryState>
  );
};
