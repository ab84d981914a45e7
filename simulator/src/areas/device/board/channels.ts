/*
 * Builds the channels of a board: digital and analog inputs, analog outputs, counters, flags and
 * sensor slots. A signal is read as a function of time, and whatever can be set is a `held` value
 * that starts at `since` and is changed at the clock's current time. Commands that set something
 * call `changed` afterwards, so the new value must be in place by then. Channel numbers start at 1
 * and arrays at 0, hence the shifts by one throughout.
 */
import { held } from "../held";
import { constant, type Course, drift, MINUTE, type Signal } from "../signals";
import { type Circuit, done, obeyed, type Part, refused, table, whole } from "./part";

/**
 * Names items by position, counting from 1: two levels with the prefix "di" become `{di1: …, di2:
 * …}`. An empty list gives an empty object.
 */
const numbered = <T>(items: readonly T[], key: (number: number) => string) =>
  Object.fromEntries(items.map((item, at) => [key(at + 1), item]));

/** Digital inputs: "di1", "di2"… */
export function inputs(
  { clock, since, changed }: Circuit,
  wired: readonly { name: string; signal: Signal }[],
): Part {
  const inverted = wired.map(() => held(constant(0), since));
  const levels = wired.map(({ signal }, at): Signal => {
    const invert = inverted[at]!;
    // The exclusive or flips the level while the inversion is 1: a signal of 1 reads 0, and 0
    // reads 1. This needs both sides to be 0 or 1.
    return { changes: invert.changes, at: (time) => Number(signal.at(time)) ^ invert.at(time) };
  });
  const rows = wired.map(({ name }, at) => ({ id: at + 1, name, enable: 1, reverse: 0 }));
  // The callback reads `settings` itself, so it may run only after `obeyed` has returned.
  const settings = obeyed("inputs", rows, () => {
    // Sets the inversion of all inputs again, not just of the row that changed. Any value but 0
    // counts as 1, which keeps the levels at 0 or 1.
    inverted.forEach((invert, at) => invert.set(whole(settings.row(at + 1).reverse) ? 1 : 0, clock.now()));
    changed();
  });
  const values = () => levels.map((level, at) => ({ id: at + 1, value: level.at(clock.now()) }));
  return {
    info: { input_num: wired.length },
    signals: numbered(levels, (number) => `di${number}`),
    commands: { getAllInputs: () => ({ ...done, values: values() }) },
    sections: { input: settings.section },
  };
}

/** A door, a button or a float switch that opens at random times. */
export const contact = (seed: number, span = 25 * MINUTE): Signal => {
  const wander = drift(seed, span);
  // Open, as 1, while the drift is above 0.3. It keeps no state, so the level follows from the
  // time alone.
  return { at: (time) => (wander(time) > 0.3 ? 1 : 0) };
};

interface Scale {
  readonly name: string;
  readonly unit: string;
  readonly min: number;
  readonly max: number;
}

/** Analog inputs "adc1"…, and outputs "dac1"… that stay at the percentage they were set to. */
export function analog(
  { clock, since, changed }: Circuit,
  measured: readonly (Scale & { signal: Signal })[],
  driven: readonly (Scale & { start: number })[],
): Part {
  const levels = driven.map(({ start }) => held(constant(start), since));
  // Makes a handler that reads the signal when the command arrives, not when the board is built.
  const now = (signal: Signal) => () => signal.at(clock.now());
  const settings = {
    adc: measured.map(({ name, unit, min, max }, at) => ({
      id: at + 1,
      name,
      unit,
      min,
      max,
      threshold: max,
    })),
    dac: driven.map(({ name, unit, min, max }, at) => ({ id: at + 1, name, unit, min, max, ramp_ms: 400 })),
  };
  return {
    info: { adc_num: measured.length, dac_num: driven.length },
    signals: {
      ...numbered(
        measured.map(({ signal }) => signal),
        (number) => `adc${number}`,
      ),
      ...numbered(levels, (number) => `dac${number}`),
    },
    commands: {
      ...numbered(
        measured.map(({ signal }) => now(signal)),
        (number) => `getAdc${number}`,
      ),
      ...numbered(levels.map(now), (number) => `getDac${number}`),
      setDac({ index, value }) {
        // Number 1 is the first output. A number of 0 or past the last finds nothing and is
        // refused.
        const level = levels[whole(index) - 1];
        if (!level) return refused("No such analog output");
        // Limits the level to a percentage: 130 is kept as 100, and -5 as 0.
        level.set(Math.min(100, Math.max(0, whole(value))), clock.now());
        changed();
        return done;
      },
    },
    sections: {
      adc_dac: { read: () => settings, write: (data) => void Object.assign(settings, data) },
    },
  };
}

/** Pulse counters "counter1"…, which count while the machine runs, on from whatever they are set to. */
export function counters(
  { clock, since, changed }: Circuit,
  counted: readonly { name: string; perHour: number }[],
  running: Course,
): Part {
  // A counter is the sum of two things: what the machine's running has produced, and a held
  // correction that starts at 0 and moves only when somebody sets the counter.
  const counts = counted.map(({ perHour }) => {
    const added = held(constant(0), since);
    // At `since` the two totals cancel out, so a counter with 10 per hour starts at 720 × 10 =
    // 7200. Rounding down keeps it a whole number.
    const passed = (time: number) => Math.floor((running.total(time) - running.total(since) + 720) * perHour);
    return {
      changes: added.changes,
      at: (time: number) => passed(time) + added.at(time),
      // Stores the difference, not the value. If 7200 have passed and the counter is set to 100,
      // the correction is -7100: it reads 100 now and 101 after the next pulse.
      set: (value: number, time: number) => added.set(value - passed(time), time),
    };
  });
  // Kept apart from the counts because settings can rename a counter while it runs.
  const names = counted.map(({ name }) => name);
  const set = (number: number, value: number) => {
    const count = counts[number - 1];
    if (!count) return refused("No such counter");
    count.set(value, clock.now());
    changed();
    return done;
  };
  return {
    signals: numbered(counts, (number) => `counter${number}`),
    commands: {
      ...numbered(
        counts.map((count) => () => count.at(clock.now())),
        (number) => `getCounter${number}`,
      ),
      // The counter's number may come as `index` or as `id`; `index` wins if both are there.
      setCounter: ({ index, id, value }) => set(whole(index ?? id), whole(value)),
    },
    sections: {
      counters: {
        // Values are computed on each read, so the settings show the same count as the signal.
        read: () => ({
          counters: counts.map((count, at) => ({
            id: at + 1,
            name: names[at],
            value: count.at(clock.now()),
          })),
        }),
        // Takes only the names from the rows; values are set by `setCounter`. Data without rows
        // throws, which the board's `setConfig` turns into a refusal.
        write(data) {
          const { counters: rows } = data as { counters: { id: unknown; name: unknown }[] };
          for (const { id, name } of rows) names[whole(id) - 1] = String(name);
        },
      },
    },
  };
}

/** Virtual flags "flag1"…, which rules and people set. */
export function flags({ clock, since, changed }: Circuit, count: number): Part {
  // Every flag starts lowered, each with a held value of its own.
  const raised = Array.from({ length: count }, () => held(constant(0), since));
  return {
    signals: numbered(raised, (number) => `flag${number}`),
    commands: {
      ...numbered(
        raised.map((flag) => () => flag.at(clock.now())),
        (number) => `getFlag${number}`,
      ),
      setFlag({ index, value }) {
        const flag = raised[whole(index) - 1];
        if (!flag) return refused("No such flag");
        // Whatever isn't 0 raises the flag, so it reads only 0 or 1.
        flag.set(whole(value) ? 1 : 0, clock.now());
        changed();
        return done;
      },
    },
  };
}

export interface Sensor {
  readonly name: string;
  /** The firmware's number for this kind of sensor. */
  readonly type: number;
  /** 1 means centimetres for a distance; the default is millimetres. */
  readonly unit?: number;
  /**
   * Supplies the readings and stays out of the settings, which describe the wiring alone.
   */
  readonly signal: Signal;
}

/** How the sensors of a board are wired and read. */
export const sensorTable = (slots: readonly Omit<Sensor, "signal">[]) =>
  table(
    "sensors",
    slots.map(({ name, type, unit = 0 }, at) => ({
      id: at + 1,
      name,
      type,
      enable: 1,
      unit,
      gpio: 4 + at,
      pullup: 1,
      addr: 0,
      samples: 4,
      polling_interval: 2000,
      display_screen: 1,
      min_raw: 0,
      max_raw: 100,
      min_scaled: 0,
      max_scaled: 100,
    })),
  );

/** Sensor slots: "sensor1"… */
export function sensors(slots: readonly Sensor[]): Part {
  // `water` is 1 as soon as one slot has type 5 or 8, and replaces the 0 that the board reports by
  // default. Without slots both members are 0.
  return {
    info: { sensor_num: slots.length, water: slots.some(({ type }) => type === 5 || type === 8) ? 1 : 0 },
    signals: numbered(
      slots.map(({ signal }) => signal),
      (number) => `sensor${number}`,
    ),
    sections: {
      sensor: sensorTable(slots),
    },
  };
}
