/*
 * Describes the simulated models. Each exported factory takes a serial and sometimes options, and
 * returns a `Build` that makes the board once it is given a housing. The housing's `seed` varies
 * the generated signals, and its `since` places whatever depends on the simulator's start. Where a
 * board has outputs or lights, they are made before the list of parts, because their `load` feeds
 * the meter. `createBoard` joins the parts into a board, except for `plainSensor`, which writes
 * its small board out by hand.
 */
import { type Board, createBoard, type Housing } from "./board/board";
import { smartHomeBridge } from "./board/bridge";
import {
  analog,
  contact,
  counters,
  flags,
  inputs,
  type Sensor,
  sensors,
  sensorTable,
} from "./board/channels";
import { lights } from "./board/lights";
import { localScenes } from "./board/localScenes";
import { meters } from "./board/meters";
import { type Output, outputs } from "./board/outputs";
import { remotes } from "./board/remotes";
import { rules } from "./board/rules/rules";
import { siren } from "./board/siren";
import {
  between,
  constant,
  type Course,
  daily,
  DAY,
  drift,
  during,
  HOUR,
  MINUTE,
  round,
  type Signal,
  sum,
  wave,
} from "./signals";

export type Build = (housing: Housing) => Board;

const FIRMWARE = "2.4.1";

/** Watts of a building that wakes up in the morning and goes to sleep at night. */
const building = (night: number, day: number): Course => {
  const activity = daily(13);
  const turn = DAY / (2 * Math.PI);
  const swing = (time: number) => Math.sin((time - (13 / 24) * DAY) / turn) * turn;
  // It is busiest on Thursdays, the day from which time is counted.
  const [weekly, weekTurn] = [0.4 * night, 7 * turn];
  return {
    // The weekly part swings by 0.4 of the night load: with 2100 at night it adds 840 at its peak
    // and takes 840 away half a week later, which still leaves the load above zero.
    at: (time) => night + (day - night) * activity(time) + weekly * Math.cos(time / weekTurn),
    // The integral of `at` in watt-hours, for an activity that follows a cosine between 0 and 1
    // with its peak at 13 o'clock. Change both together, or the energy no longer matches the
    // power.
    total: (time) =>
      (night * time +
        ((day - night) * (time + swing(time))) / 2 +
        weekly * weekTurn * Math.sin(time / weekTurn)) /
      HOUR,
  };
};

/** A tank that a pump fills whenever it runs low, seen by a sensor above the water. */
const distanceToWater = (seed: number): Signal => {
  const ripple = drift(seed, MINUTE);
  const cycle = 9 * HOUR;
  // The distance climbs from 300 to 1200 within nine hours as the water sinks, passing 750
  // halfway, and drops back to 300 at once when the pump has filled the tank. The seed shifts the
  // cycle, so that tanks don't fill in step.
  return { at: (time) => Math.round(300 + (900 * ((time + seed) % cycle)) / cycle + 4 * ripple(time)) };
};

/**
 * The order carries meaning. A position is the output's channel number, which the local scenes of
 * the controller use, and the first relay drives its counters. Put new outputs where these numbers
 * stay right.
 */
export const CONTROLLER_OUTPUTS: readonly Output[] = [
  { name: "Conveyor", watts: 750, past: between(6, 18) },
  { name: "Hall lamps", watts: 420, past: between(5, 20) },
  { name: "Extractor", watts: 180, past: between(8, 16) },
  { name: "Wash pump", watts: 550, past: between(12, 13) },
  { name: "Printer", watts: 90, past: between(6, 18) },
  { name: "Horn", watts: 15, past: constant(0) },
  { name: "Dock door", watts: 300, past: constant(0) },
  { name: "Spare", watts: 0, past: constant(0) },
];

export const CONTROLLER_INPUTS = ["Door", "E-stop", "Level", "Start"];

/**
 * Eight outputs, inputs, analog channels and everything else that a board can carry. A remote one has LTE, WLED and
 * Matter.
 */
export const controller =
  (serial: string, { countsFromZero = false, isRemote = false } = {}): Build =>
  (housing) => {
    // Waves use the seed plus 0 to 3 and the contacts the seed plus 10 to 13, so that no two of
    // the same sort run alike.
    const { seed } = housing;
    const wired = outputs(housing, CONTROLLER_OUTPUTS, countsFromZero);
    const slots: Sensor[] = [
      { name: "Hall", type: 3, signal: wave(seed, { low: 18, high: 25, noise: 0.8 }) },
      { name: "Rinse tank", type: 5, signal: distanceToWater(seed) },
      { name: "Water inlet", type: 8, signal: wave(seed + 1, { low: 2, high: 14, noise: 2, span: MINUTE }) },
    ];
    // The bridge is told these numbers. Those for outputs and analog channels are written out, so
    // they have to be changed along with the lists.
    const counts = { output: 8, input: CONTROLLER_INPUTS.length, dac: 2, adc: 2, sensor: slots.length };
    return createBoard(housing, { model: "KESTRIN-C8", serial, firmware: FIRMWARE }, [
      wired.part,
      inputs(
        housing,
        CONTROLLER_INPUTS.map((name, at) => ({ name, signal: contact(seed + 10 + at) })),
      ),
      analog(
        housing,
        [
          {
            name: "Pressure",
            unit: "bar",
            min: 0,
            max: 10,
            signal: wave(seed + 2, { low: 5.2, high: 6.1, noise: 0.3, decimals: 2 }),
          },
          {
            name: "Belt speed",
            unit: "m/min",
            min: 0,
            max: 40,
            signal: wave(seed + 3, { low: 8, high: 24, noise: 1 }),
          },
        ],
        [
          { name: "Dimmer", unit: "%", min: 0, max: 100, start: 60 },
          { name: "Valve", unit: "%", min: 0, max: 100, start: 25 },
        ],
      ),
      counters(
        housing,
        [
          { name: "Parts", perHour: 940 },
          { name: "Rejects", perHour: 11 },
        ],
        wired.relays[0]!,
      ),
      flags(housing, 4),
      siren(housing),
      sensors(slots),
      meters(housing, [{ name: "Line", load: sum(constant(6), wired.load) }]),
      remotes(housing),
      localScenes([
        { name: "Start of shift", on: [1, 2, 3, 5] },
        { name: "End of shift", off: [1, 2, 3, 4, 5] },
      ]),
      rules(housing),
      smartHomeBridge(housing, { name: serial, channels: counts, matter: isRemote }),
      ...(isRemote
        ? [{ info: { lte_enable: 1 } }, lights(housing, ["Bay strip", "Ramp edge"], 38).part]
        : []),
      { info: { rs485_enable: 1, lora: 1 } },
    ]);
  };

/** On from 6 to 21, but all through the day before `today`. */
const leftOnOnce = (today: number) =>
  sum(between(6, 21), during(today - DAY, today - 18 * HOUR), during(today - 3 * HOUR, today));

/** If the simulator starts at night, what runs by day is also on, so that the demo is the same at any hour. */
const lateRun = (since: number) => {
  const hour = (since % DAY) / HOUR;
  // By day the usual run from 6 to 21 is on already, so nothing is added.
  if (hour >= 6 && hour < 21) return { daily: constant(0), today: constant(0) };
  // Starts a quarter of an hour early, but neither before midnight nor within the usual run, where
  // the load would count twice. A start at 2:00 gives 1.75, one at 0:06 gives 0 and one at 21:06
  // gives 21.
  const from = Math.max(hour - 0.25, hour < 6 ? 0 : 21);
  // `daily` comes back every day at this hour, `today` happens once. Both end slightly after
  // `since`, so that the run is still on when the simulator starts.
  return {
    daily: between(from, hour + 0.001),
    today: during(since - (hour - from) * HOUR, since + 1),
  };
};

/** One relay with a meter for its load. */
export const powerSwitch =
  (serial: string, name: string, watts: number, { leftOnYesterday = false } = {}): Build =>
  (housing) => {
    const { since } = housing;
    const late = lateRun(since);
    // `since - (since % DAY)` is the last midnight. The single runs from 0 to 6 and from 21 to 24
    // join the usual one into 24 full hours on the day before. That day would overlap with a
    // nightly run that repeats, hence `late.today` here and `late.daily` for the other case.
    const past = leftOnYesterday
      ? sum(leftOnOnce(since - (since % DAY)), late.today)
      : sum(between(6, 21), late.daily);
    const wired = outputs(housing, [{ name, watts, past }]);
    return createBoard(housing, { model: "KESTRIN-S1", serial, firmware: FIRMWARE }, [
      wired.part,
      meters(housing, [{ name, load: sum(constant(0.6), wired.load) }]),
    ]);
  };

/** A relay with an LED strip behind it. */
export const lightStrip =
  (serial: string, name: string): Build =>
  (housing) => {
    // The strip brings its own load, so no relay is needed for the meter; the constant 0.9 is
    // added whether the light is on or off.
    const strip = lights(housing, [name], 38);
    return createBoard(housing, { model: "KESTRIN-L1", serial, firmware: FIRMWARE }, [
      strip.part,
      meters(housing, [{ name, load: sum(constant(0.9), strip.load) }]),
    ]);
  };

/**
 * Bounds for the temperature only; the other signals of the sensor have fixed ranges.
 */
interface Climate {
  readonly low: number;
  readonly high: number;
}

/** Temperature and air quality of a room. */
export const climateSensor =
  (serial: string, { low, high }: Climate): Build =>
  (housing) => {
    const { seed, since } = housing;
    // Reads 92 at `since` and loses one every four days: 82 after 40 days. It stops falling at 3,
    // which takes 356 days.
    const battery = { at: (time: number) => round(Math.max(3, 92 - (time - since) / (4 * DAY)), 0) };
    return createBoard(housing, { model: "KESTRIN-T1", serial, firmware: FIRMWARE }, [
      {
        info: { sensor_num: 1 },
        sections: { sensor: sensorTable([{ name: "", type: 4 }]) },
        signals: {
          temperature: wave(seed, { low, high, noise: 0.6 }),
          humidity: wave(seed + 1, { low: 58, high: 44, noise: 3 }),
          co2: wave(seed + 2, { low: 430, high: 980, peakHour: 12, noise: 60, decimals: 0 }),
          pm25: wave(seed + 3, { low: 4, high: 14, noise: 3, decimals: 0 }),
          voc: wave(seed + 4, { low: 60, high: 210, peakHour: 12, noise: 20, decimals: 0 }),
          lux: wave(seed + 5, { low: 2, high: 540, peakHour: 12, decimals: 0 }),
          pressure: wave(seed + 6, { low: 1009, high: 1016, noise: 4, span: DAY }),
          battery,
        },
      },
    ]);
  };

/** Three meters at the building's supply. */
export const energyMeter =
  (serial: string): Build =>
  (housing) =>
    createBoard(housing, { model: "KESTRIN-M3", serial, firmware: FIRMWARE }, [
      meters(housing, [
        { name: "Main supply", load: building(2100, 9400) },
        { name: "Cold store", load: building(1500, 2600) },
        { name: "Offices", load: building(120, 1900), resetAt: housing.since - 7 * DAY },
      ]),
    ]);

/** Measures a single value. For tests with many devices. */
export const plainSensor =
  (serial: string): Build =>
  ({ seed }) => ({
    info: () => ({ model: "KESTRIN-T0", serial, firmware: FIRMWARE, output_num: 0, energy: 0, water: 0 }),
    signals: new Map([
      ["temperature", wave(seed, { low: 17, high: 24, noise: 1, span: 10 * MINUTE, decimals: 2 })],
    ]),
    // Any command gets this error as an ordinary reply; nothing is thrown.
    answer: () => ({ status: "error", msg: "This device takes no commands" }),
    take: () => undefined,
  });
