/*
 * Builds the demo plant's readings as tags, each with an id, its alarm limits and a signal that
 * gives the value for a time. The makers analog and digital fill in what tags of their kind have
 * in common; line, demoTags and cellTag call them with the figures of the plant. The seeds of an
 * analog signal come from the tag's own id and name, so adding or moving other tags leaves them as
 * they are.
 */
import { drift, HOUR, MINUTE, round, type Signal, wave } from "../../device/signals";

export interface Limit {
  readonly kind: "hiHi" | "hi" | "lo" | "loLo" | "on";
  /**
   * Absent for the kind "on", which has no threshold to compare with.
   */
  readonly limit?: number;
  readonly priority: number;
}

export interface Tag {
  readonly id: string;
  readonly name: string;
  readonly area: "holding" | "coil";
  readonly units?: string;
  readonly decimals?: number;
  readonly low?: number;
  readonly high?: number;
  readonly history: boolean;
  readonly alarms: readonly Limit[];
  signal: Signal;
  /** The reason if it can't be read. */
  readonly bad?: string;
}

/**
 * Hashes the bytes to a whole number below 2^31, starting from 7: "a", byte 97, gives 7 * 31 + 97
 * = 314. The product stays far below 2^53, so it is exact.
 */
const seedOf = (id: string) => Buffer.from(id).reduce((seed, byte) => (seed * 31 + byte) % 2 ** 31, 7);

/** It stays within a tenth or so of its usual value. */
const analog = (id: string, name: string, units: string, usual: number, ...alarms: Limit[]): Tag => {
  const decimals = usual < 10 ? 2 : usual < 200 ? 1 : 0;
  // Keeps four decimals, because the sum is rounded to the tag's own decimals only after the quick
  // part is added.
  const slow = wave(seedOf(id), { low: 0.96 * usual, high: 1.04 * usual, noise: 0.05 * usual, decimals: 4 });
  const quick = drift(seedOf(name), 40_000);
  const signal = { at: (time: number) => round(slow.at(time) + 0.01 * usual * quick(time), decimals) };
  // Two significant digits make a round end of the scale: 22 gives 35.2 and so 35, 900 gives 1440
  // and so 1400. Number is needed because toPrecision returns text, such as "1.4e+3".
  const high = Number((usual * 1.6).toPrecision(2));
  return { id, name, area: "holding", units, decimals, low: 0, high, history: true, alarms, signal };
};

const digital = (id: string, name: string, at: (time: number) => boolean, ...alarms: Limit[]): Tag => ({
  id,
  name,
  area: "coil",
  history: true,
  alarms,
  signal: { at },
});

const over = (limit: number, priority = 3): Limit => ({ kind: "hi", limit, priority });
const under = (limit: number, priority = 3): Limit => ({ kind: "lo", limit, priority });

const line = (number: number) => {
  const [id, name] = [`line${number}`, `Line ${number}`];
  return [
    analog(`${id}.speed`, `${name} belt speed`, "m/min", 22),
    analog(`${id}.rate`, `${name} packs`, "/h", 900),
    analog(`${id}.current`, `${name} motor current`, "A", 8.4, over(11)),
    analog(`${id}.seal`, `${name} sealing bar`, "°C", 165),
    analog(`${id}.weight`, `${name} pack weight`, "g", 502),
    digital(`${id}.running`, `${name} running`, () => true),
    digital(`${id}.jam`, `${name} jam`, (time) => number === 2 && time % (5 * HOUR) < 4 * MINUTE, {
      kind: "on",
      priority: 2,
    }),
  ];
};

/**
 * Makes new objects at each call, so replacing a tag's signal, the one field that isn't readonly,
 * doesn't reach another list.
 */
export const demoTags = (): Tag[] => [
  analog("boiler.temp", "Boiler temperature", "°C", 74, over(85, 2), {
    kind: "hiHi",
    limit: 92,
    priority: 1,
  }),
  analog("boiler.press", "Boiler pressure", "bar", 5.8, over(7), under(4.5)),
  analog("boiler.return", "Return temperature", "°C", 52),
  analog("boiler.level", "Feed tank level", "%", 64, under(30, 2)),
  analog("boiler.gas", "Gas flow", "m³/h", 38),
  digital("boiler.burner", "Burner", (time) => time % (20 * MINUTE) < 14 * MINUTE),
  analog("air.press", "Air pressure", "bar", 7.2, under(6.8)),
  analog("air.flow", "Air flow", "m³/h", 310),
  analog("air.oil", "Compressor oil", "°C", 81),
  analog("air.filter", "Filter pressure drop", "mbar", 420, over(350, 4)),
  analog("chiller.supply", "Chilled water supply", "°C", 6),
  analog("chiller.return", "Chilled water return", "°C", 11.5),
  analog("chiller.power", "Chiller power", "kW", 46),
  ...[1, 2, 3].flatMap(line),
  analog("water.inlet", "Mains water", "l/min", 120),
  analog("water.tank", "Rinse tank level", "%", 58),
  analog("water.hardness", "Water hardness", "°dH", 4),
  { ...analog("water.ph", "Waste water pH", "", 7), history: false, bad: "The pH probe does not answer" },
  analog("power", "Site power", "kW", 212),
  analog("outside", "Outside temperature", "°C", 14),
];

/** One of a very large plant. */
export const cellTag = (number: number) =>
  analog(`cell${Math.floor(number / 100)}.probe${number}`, `Probe ${number}`, "°C", 20 + (number % 60));
