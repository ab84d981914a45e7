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
  const load = useHistories(live, [{ bind: widget.bind, hours: hoursOf(widget, rangeHours) }]);
  const values = load.data?.lists[0]?.map(([, value]) => value) ?? [];
  const figures = [
    [S.avMin, lowest],
    [S.avAvg, mean],
    [S.avMax, highest],
  ] as const;
  return (
    <HistoryState load={load} isBound={widget.bind.key !== undefined} isEmpty={values.length === 0}>
      <span className={styles.stats}>
        {figures.map(([name, of]) => (
          <span key={name}>
            <span className={styles.statName}>{name}</span>
            <AppFigure text={historyText(widget, of(values))} unit={appUnitOf(widget)} />
          </span>
        ))}
      </span>
    </HistoryState>
  );
};
