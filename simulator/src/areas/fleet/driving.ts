import { lazy } from "../../lazy";
import { DAY, drift, HOUR, MINUTE, SECOND } from "../device/signals";
import { along, type Whereabouts } from "../town/drive";
import type { DemoVehicle } from "./demoVehicles";
import { AT_THE_TANK, createShifts, FIRST_DAY, type Leg } from "./shifts";

export interface Moment extends Whereabouts {
  /** Milliseconds for which the engine has been running; 0 while it is off. */
  readonly running: number;
  /** The odometer. */
  readonly km: number;
  /** In per cent of the tank. */
  readonly fuel: number;
}

export interface Trip {
  readonly start: number;
  readonly end: number;
  readonly km: number;
  /** Milliseconds for which the engine ran on after the end. */
  readonly idle: number;
  /** Per cent of the tank that were filled in (above 0) or stolen (below 0) in the halt after it, and when. */
  readonly fuelChange: number;
  readonly fuelChangedAt: number;
}

export type Driving = ReturnType<typeof createDriving>;

/** Parking bays are a few metres apart. */
const BAY = 0.00006;

/** Where a vehicle is at any time, worked out from its shifts. `number` is its place in the fleet. */
export function createDriving(vehicle: DemoVehicle, number: number, seed: number, since: number) {
  const shiftOf = createShifts(vehicle, seed);
  const traffic = drift(seed, 25 * SECOND);
  /** While its engine is cut off, the plan is paused, and then continues from there. */
  const cutOffs: { from: number; to: number }[] = [];

  /** When the shift of day 0 begins. */
  const firstShift = lazy(() => {
    const { begins, round } = vehicle;
    if (typeof begins === "object") return since + begins.hoursAtDepot * HOUR - DAY;
    const { start, end } = shiftOf(0)[round.length]!;
    return since - (begins === "driving" ? start + MINUTE + number * 10 * SECOND : end + 4 * MINUTE);
  });
  const planTime = (time: number) =>
    cutOffs.reduce((left, { from, to }) => left - Math.max(0, Math.min(time, to) - from), time) -
    firstShift();
  const clockTime = (planned: number) =>
    cutOffs.reduce((time, { from, to }) => (time > from ? time + to - from : time), planned + firstShift());
  const isCutOff = (time: number) => cutOffs.some(({ from, to }) => time >= from && time < to);

  function momentOf(leg: Leg, time: number): Moment {
    const { way, start, end, idle, kmBefore, fuelBefore, fuelAfter, fuelChange } = leg;
    const place = along(way, Math.min(1, (time - start) / (end - start)));
    const isUnderWay = time < end;
    const fuel = fuelBefore + ((fuelAfter - fuelBefore) * place.km) / way.km;
    return {
      lat: place.lat,
      lng: place.lng + (isUnderWay ? 0 : BAY * (number - 6)),
      heading: place.heading,
      kmh: isUnderWay ? ((place.kmh * way.lasts) / (end - start)) * (1 + traffic(time) / 12) : 0,
      running: time < end + idle ? time - start + 1 : 0,
      km: kmBefore + place.km,
      fuel: fuel + (time >= end + AT_THE_TANK ? fuelChange : 0),
    };
  }

  return {
    at(this: void, time: number): Moment {
      if (vehicle.fix) return { ...momentOf(shiftOf(FIRST_DAY)[0]!, 0), kmh: 0, running: 0 };
      const planned = Math.max(planTime(time), FIRST_DAY * DAY);
      const day = Math.floor(planned / DAY);
      const inShift = planned - day * DAY;
      const moment = momentOf(
        shiftOf(day).findLast(({ start }) => start <= inShift)!,
        inShift,
      );
      return isCutOff(time) ? { ...moment, kmh: 0, running: 0 } : moment;
    },

    /**
     * The trips that began in this period, the oldest first. The last may end later, or never while the engine is cut
     * off.
     */
    trips(from: number, to: number): Trip[] {
      const trips: Trip[] = [];
      if (vehicle.fix) return trips;
      for (let day = Math.max(FIRST_DAY, Math.floor(planTime(from) / DAY)); day * DAY < planTime(to); day++)
        for (const { way, start, end, idle, fuelChange } of shiftOf(day)) {
          const at = (time: number) => clockTime(day * DAY + time);
          if (at(start) < from || at(start) >= to) continue;
          const fuelChangedAt = at(end + AT_THE_TANK);
          trips.push({ start: at(start), end: at(end), km: way.km, idle, fuelChange, fuelChangedAt });
        }
      return trips;
    },

    isCutOff,
    /** The times at which its engine was cut off or released. */
    changes: () => cutOffs.flatMap(({ from, to }) => (to === Infinity ? [from] : [from, to])),
    cutOff(on: boolean, now: number) {
      if (on === isCutOff(now)) return;
      if (on) cutOffs.push({ from: now, to: Infinity });
      else cutOffs.at(-1)!.to = now;
    },
  };
}
