import { createBoard } from "../device/board/board";
import { sensors } from "../device/board/channels";
import { outputs } from "../device/board/outputs";
import type { Build } from "../device/models";
import { between, constant, type Course, DAY, HOUR, MINUTE, type Signal, wave } from "../device/signals";

interface Tank {
  /** Percent, at any time up to `since`. */
  readonly past: (time: number) => number;
  readonly since: number;
  /** Percent per hour that is used, and that the pump adds. */
  readonly drawn: number;
  readonly pumped: number;
  readonly pump: Signal;
}

/** Percent. It rises while the pump runs and falls otherwise, between dry and running over. */
function level({ past, since, drawn, pumped, pump }: Tank) {
  const marks = [{ from: since, level: past(since) }];
  const after = (mark: (typeof marks)[number], time: number) => {
    const change = ((Number(pump.at(mark.from)) * pumped - drawn) * (time - mark.from)) / HOUR;
    return Math.min(100, Math.max(0, mark.level + change));
  };
  return (time: number) => {
    for (const from of pump.changes?.slice(marks.length - 1) ?? [])
      marks.push({ from, level: after(marks.at(-1)!, from) });
    const mark = marks.findLast(({ from }) => from <= time);
    return mark ? after(mark, time) : past(time);
  };
}

/** The reading of a sensor above the water. */
const distance = (percent: (time: number) => number, empty: number, full: number): Signal => ({
  at: (time) => Math.round(empty - ((empty - full) * percent(time)) / 100),
});

/**
 * The pump runs for two hours a day, which balances the consumption. Its last run began so many hours before `since`.
 */
function refilledDaily(since: number, hoursAgo: number, lowest: number) {
  const [run, shift] = [between(0, 2), (since - hoursAgo * HOUR) % DAY];
  const pumping: Course = { at: (time) => run.at(time - shift), total: (time) => run.total(time - shift) };
  const [drawn, pumped] = [2, 24];
  const past = (time: number) => lowest + pumped * pumping.total(time) - (drawn * (time - shift)) / HOUR;
  return { pumping, past, since, drawn, pumped };
}

export const ROOF_TANK = { capacityL: 2000, emptyDist: 1800, fullDist: 200 };
export const CISTERN = { capacityL: 5000, emptyDist: 2400, fullDist: 300 };

/** Three tanks, a flow meter and four outputs, in a cellar that nobody airs. */
export const pumpHouse =
  (serial: string): Build =>
  (housing) => {
    const { seed, since } = housing;
    const [roof, garden] = [refilledDaily(since, 10, 44), refilledDaily(since, 14, 30)];
    const { part } = outputs(housing, [
      { name: "Roof pump", watts: 750, past: roof.pumping },
      { name: "Garden", watts: 370, past: garden.pumping },
      { name: "Drain", watts: 8, past: constant(0) },
      { name: "Sprinklers", watts: 12, past: constant(0) },
    ]);
    const pump = (number: number) => part.signals![`do${number}`]!;
    // Rain fills the cistern every twelve days, and the last is long ago.
    const rain = (time: number) => 18 + 6 * (((since - time) / DAY) % 12);
    const cistern = level({ past: rain, since, drawn: 0.25, pumped: 0, pump: constant(0) });
    return createBoard(housing, { model: "KESTRIN-W4", serial, firmware: "2.4.1" }, [
      part,
      sensors([
        {
          name: "Roof tank",
          type: 5,
          signal: distance(level({ ...roof, pump: pump(1) }), ROOF_TANK.emptyDist, ROOF_TANK.fullDist),
        },
        { name: "Rain cistern", type: 5, signal: distance(cistern, CISTERN.emptyDist, CISTERN.fullDist) },
        { name: "Wash line", type: 8, signal: wave(seed, { low: 0.6, high: 3, noise: 0.4, span: MINUTE }) },
        {
          name: "Garden tank",
          type: 6,
          unit: 1,
          signal: distance(level({ ...garden, pump: pump(2) }), 120, 20),
        },
      ]),
      {
        signals: {
          humidity: wave(seed + 1, { low: 78, high: 71, noise: 2 }),
          co2: wave(seed + 2, { low: 1520, high: 1680, noise: 60, decimals: 0 }),
        },
      },
    ]);
  };
