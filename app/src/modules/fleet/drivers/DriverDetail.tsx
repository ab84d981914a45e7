/*
 * Fills the opened driver card with the three partial scores as figures and, below them, a chart
 * of the past days. The figures come from the driver already at hand and appear at once, while the
 * chart waits for the history to load. Both take their keys, labels and colours from the same
 * list, so they can't disagree.
 */
import { useMemo } from "react";
import { Ks, KsFigure, KsFigures } from "@/config/themes";
import type { Load } from "@/core/data/Load";
import { S } from "@/generated/S";
import { Chart, indexed } from "@/widgets/chart/Chart";
import { Loaded } from "@/widgets/page/Loaded";
import { fixed } from "@/utils/fixed";
import { scoreColor } from "../office/figures";
import { Note } from "../office/parts";
import type { Scores } from "./DriverApi";

/**
 * A function, so labels and palette are read at the time of drawing and not once when the module
 * loads. "as const" keeps the keys literal, which lets scores[key] be typed.
 */
const parts = () =>
  [
    { key: "scoreSpeed", label: S.flSpeed, color: Ks.palette.accent },
    { key: "scoreHarsh", label: S.drHarsh, color: Ks.palette.danger },
    { key: "scoreIdle", label: S.vsIdling, color: Ks.palette.warning },
  ] as const;

/**
 * A history of one day would be a single point and no line, so the chart needs two entries; below
 * that a note takes its place.
 */
export const DriverDetail = ({ scores, history }: { scores: Scores; history: Load<Scores[]> }) => (
  <>
    <KsFigures plain columns={3}>
      {parts().map(({ key, label }) => (
        <KsFigure key={key} label={label} value={fixed(scores[key], 0)} color={scoreColor(scores[key])} />
      ))}
    </KsFigures>
    <Loaded small load={history}>
      {(days) => (days.length > 1 ? <HistoryChart days={days} /> : <Note text={S.drNoHistory} />)}
    </Loaded>
  </>
);

/**
 * Draws the overall score and the three partial ones as four series over the same days. Only the
 * overall score gets the thick line.
 */
const HistoryChart = ({ days }: { days: readonly Scores[] }) => {
  // Turns days into series: 30 entries give four series of 30 points and 30 empty labels. Rebuilt
  // when days changes, not on each render.
  const drawing = useMemo(
    () => ({
      series: [{ key: "score", label: S.fdrScore, color: Ks.palette.violet } as const, ...parts()].map(
        ({ key, ...look }) => ({
          ...look,
          points: indexed(days.map((day) => day[key])),
          thin: key !== "score",
        }),
      ),
      // The entries have no dates.
      labels: days.map(() => ""),
    }),
    [days],
  );
  return (
    <Chart
      label={S.fdrScore}
      {...drawing}
      min={0}
      max={100}
      height={210}
      valueText={(value) => fixed(value, 0)}
    />
  );
};
