/*
 * Turns the course of each load into the readings of an energy meter. Readings are computed for
 * whatever time is asked, from the load and one drift per slot, so voltage, power and frequency
 * wander together and nothing has to be sampled.
 */
import { type Course, drift, MINUTE, round, type Signal } from "../signals";
import { type Circuit, type Part, table } from "./part";

interface Metered {
  readonly name: string;
  readonly load: Course;
  /** When its counter was set back to 0. */
  readonly resetAt?: number;
}

/** Energy meters in add-on slots: "addon1_power", "addon1_energy"… of a load in watts. */
export function meters(circuit: Circuit, metered: readonly Metered[]): Part {
  const slot = ({ load, resetAt = Infinity }: Metered, at: number) => {
    const wander = drift(circuit.seed + at, MINUTE);
    const voltage = (time: number) => round(230 + 3 * wander(time), 1);
    const power = (time: number) => round(load.at(time) * (1 + 0.01 * wander(time)), 1);
    const start = circuit.since - 400 * 24 * 3_600_000;
    /** Values that depend on the load jump when the load is switched. */
    const loaded = (at: Signal["at"]): Signal => ({
      at,
      // A getter passes on the load's changes as they are when asked, not as they were when the
      // meter was built.
      get changes() {
        return load.changes;
      },
    });
    const quantities: Record<string, Signal> = {
      voltage: { at: voltage },
      power: loaded(power),
      current: loaded((time) => round(power(time) / voltage(time) / 0.96, 3)),
      energy: {
        // Counts from `start` until the reset and from the reset afterwards, so the reading is 0
        // at that moment. Without a reset, `resetAt` is infinite and the first case holds for any
        // time.
        at: (time) => round((load.total(time) - load.total(time < resetAt ? start : resetAt)) / 1000, 3),
      },
      freq: { at: (time) => round(50 + 0.04 * wander(time), 2) },
      pf: { at: () => 0.96 },
    };
    return Object.entries(quantities).map(([name, signal]) => [`addon${at + 1}_${name}`, signal] as const);
  };
  return {
    info: { addon_num: metered.length, energy: 1 },
    signals: Object.fromEntries(metered.flatMap(slot)),
    sections: {
      addon: table(
        "data",
        metered.map(({ name }, at) => ({
          id: at + 1,
          name,
          type: 8,
          enable: 1,
          addr: at + 1,
          calibration: 1,
          unit: 0,
        })),
      ),
    },
  };
}
