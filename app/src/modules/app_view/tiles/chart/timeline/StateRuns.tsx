/*
 * Draws each row's states as coloured stretches along the time window, with a legend below.
 * `runsOf` turns the bands into shares of the window, `barOf` turns those into percentages, and
 * `Lanes` is given `barOf` for its rows. The same window goes to `Lanes` and `Scrub`, so that both
 * work with one range.
 */
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import { bandColor } from "../../../math/bands";
import { dur } from "../../../values/formats";
import { Legend } from "../Legend";
import { Lanes } from "./Lanes";
import { Scrub } from "./Scrub";
import styles from "./Timeline.module.css";
import { legendOf, narrowestRun, runsOf, type StateRow, type TimeWindow } from "./timelineRows";

/** As large as its run allows: a language may need twice the letters of another. */
const Lasted = ({ time, color }: { time: string; color: string }) => (
  <bdi style={{ color, "--letters": time.length } as object}>{time}</bdi>
);

export const StateRuns = ({ rows, ...window }: TimeWindow & { rows: readonly StateRow[] }) => {
  const barOf = ({ bind, bands }: StateRow) => (
    <div className={styles.runs}>
      {bands.length === 0 && <em>{S.avNothingReported}</em>}
      {[...runsOf(bands, window).entries()].map(([place, { state, lasted, left, width }]) => {
        // The duration is written only on stretches wider than 0.11 of the window: in a window of
        // 1000, a state of 100 gets 10% and no text, one of 120 gets 12% and its text.
        const background = bandColor(bind, state);
        return (
          <i
            key={place}
            data-short={width === narrowestRun || undefined}
            style={{ left: `${100 * left}%`, width: `${100 * width}%`, background }}
          >
            {width > 0.11 && <Lasted time={dur(lasted)} color={Ks.onColor(background)} />}
          </i>
        );
      })}
    </div>
  );
  return (
    <>
      <Lanes {...window} rows={rows} barOf={barOf} withMiddle>
        <Scrub {...window} rows={rows} />
      </Lanes>
      <Legend entries={legendOf(rows)} />
    </>
  );
};
