import { createRandom } from "../../random";
import { HOUR, MINUTE } from "../device/signals";
import type { Way } from "../town/drive";
import { type DemoVehicle, TANKS } from "./demoVehicles";
import { wayThrough } from "./way";

/** A trip and the halt after it. Times count from the start of the shift. */
export interface Leg {
  readonly way: Way;
  readonly start: number;
  readonly end: number;
  /** The engine runs on for so long after the end. */
  readonly idle: number;
  readonly kmBefore: number;
  /** In per cent of the tank. */
  readonly fuelBefore: number;
  readonly fuelAfter: number;
  /** What is filled in or drained during the halt. */
  readonly fuelChange: number;
}

/** How long after the end of a trip the tank is filled or drained. Every halt is longer. */
export const AT_THE_TANK = 8 * MINUTE;
/** The first day with data: 0 is the day on which the simulator starts. */
export const FIRST_DAY = -32;
/** With its halts. It leaves a day's trip well under 5,000 positions. */
const LONGEST_SHIFT = 10 * HOUR;
const RESERVE = 25;

/** The trips of each day's shift. They are planned when first asked for, each day after the one before. */
export function createShifts({ kind, round, pace, robbed }: DemoVehicle, seed: number) {
  const random = createRandom(seed);
  const { litres, kmPerLitre } = TANKS[kind];
  const days: Leg[][] = [];
  let km = Math.round(random.between(18_000, 90_000));
  let fuel = random.between(50, 95);

  function plan(day: number) {
    const legs: Leg[] = [];
    const hours = random.between(0.5, 0.8) * LONGEST_SHIFT;
    let start = 0;
    while (start < hours)
      for (const places of round) {
        const way = wayThrough(places);
        const end = start + Math.round(way.lasts / (pace * random.between(0.88, 1.08)));
        const idle = Math.round(
          MINUTE * (random.next() < 0.06 ? random.between(11, 18) : random.between(0, 3)),
        );
        const fuelAfter = fuel - (100 * way.km) / kmPerLitre / litres;
        const fuelChange = fuelAfter < RESERVE ? random.between(90, 98) - fuelAfter : 0;
        legs.push({ way, start, end, idle, kmBefore: km, fuelBefore: fuel, fuelAfter, fuelChange });
        km += way.km;
        fuel = fuelAfter + fuelChange;
        start = end + Math.round(random.between(20, 40) * MINUTE);
      }
    if (day === -(robbed ?? NaN)) {
      const last = legs.pop()!;
      const fuelChange = -Math.min(28, last.fuelAfter * 0.6);
      legs.push({ ...last, idle: 0, fuelChange });
      fuel = last.fuelAfter + fuelChange;
    }
    return legs;
  }

  return (day: number): readonly Leg[] => {
    const index = Math.max(0, day - FIRST_DAY);
    while (days.length <= index) days.push(plan(days.length + FIRST_DAY));
    return days[index]!;
  };
}
