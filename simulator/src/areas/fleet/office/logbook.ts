/*
 * Samples the simulated driving at fixed steps and derives from it what the office reports. Trips
 * pass from the heard ones through sampling to evaluated trips, which the functions at the end
 * condense into totals and scores. Settings are read anew at each call, so a changed limit also
 * re-evaluates old trips, while the samples of finished trips are cached.
 */
import type { Clock } from "../../../area";
import { HOUR, SECOND } from "../../device/signals";
import type { Moment, Trip } from "../driving";
import type { Plans } from "../plans";
import type { Tracker } from "../trackers";

export interface Sample extends Moment {
  readonly time: number;
}

export type LoggedTrip = ReturnType<ReturnType<typeof createLogbook>["trips"]>[number];

/**
 * Harshness is measured between neighbouring samples, so another step would change what the
 * threshold below means.
 */
const STEP = 30 * SECOND;
/** The change in km/h between two samples that counts as harsh. */
const HARSH = 42;

export const sum = <T>(items: readonly T[], of: (item: T) => number) =>
  items.reduce((total, item) => total + of(item), 0);

/** The trips that the backend knows, evaluated with each vehicle's settings. */
export function createLogbook(clock: Clock, plans: Plans) {
  const ended = new Map<string, readonly Sample[]>();

  /** For a trip that is still under way, the samples so far. */
  function samples({ id, driving }: Tracker, { start, end }: Trip) {
    const key = `${id} ${start}`;
    const known = ended.get(key);
    if (known) return known;
    const taken: Sample[] = [];
    // The end itself is not sampled: a trip of 100 s gives samples at 0, 30, 60 and 90 s.
    for (let time = start; time < Math.min(end, clock.now()); time += STEP)
      taken.push({ ...driving.at(time), time });
    // A trip under way is not cached, since its list would stay cut short.
    if (end <= clock.now()) ended.set(key, taken);
    return taken;
  }

  // A trip counts as known if the device was heard at its start, and is otherwise left out
  // entirely. The cap at the present keeps out trips that are planned but not begun.
  const heard = ({ driving, device }: Tracker, from: number, to: number) =>
    driving.trips(from, Math.min(to, clock.now())).filter(({ start }) => device.wasHeardAt(start));

  // Anything but a number reads as undefined, so callers can supply a default with ??, which still
  // lets a 0 through.
  const setting = ({ id }: Tracker, key: string) => {
    const value = plans.settings.get(id)?.[key];
    return typeof value === "number" ? value : undefined;
  };
  const speedLimit = (tracker: Tracker) => setting(tracker, "overspeedKph") ?? 80;

  /** Finished trips that began in this period, the oldest first. */
  function trips(tracker: Tracker, from: number, to = Infinity) {
    const limit = speedLimit(tracker);
    const [price, mileage] = [setting(tracker, "fuelPricePerL"), setting(tracker, "fuelConsumptionKmPerL")];
    return heard(tracker, from, to)
      .filter(({ end }) => end <= clock.now())
      .map((trip) => {
        const speeds = samples(tracker, trip).map(({ kmh }) => kmh);
        // The first sample has no predecessor and is compared with its own speed, capped at the
        // limit. A trip that starts at 90 with a limit of 80 thus counts as one overspeed. Staying
        // above the limit adds nothing: 78, 85, 90, 79, 83 counts two.
        const count = (is: (before: number, after: number) => boolean) =>
          speeds.filter((after, index) => is(speeds[index - 1] ?? Math.min(after, limit), after)).length;
        return {
          ...trip,
          maxSpeed: Math.max(0, ...speeds),
          overspeedCount: count((before, after) => before <= limit && after > limit),
          harshAccel: count((before, after) => after - before > HARSH),
          harshBrake: count((before, after) => before - after > HARSH),
          costEst: price && mileage ? (trip.km / mileage) * price : undefined,
        };
      });
  }

  return { heard, samples, setting, speedLimit, trips };
}

/**
 * Times are summed in milliseconds and rounded once, so rounding errors do not add up over many
 * trips.
 */
export const totalsOf = (trips: readonly LoggedTrip[]) => ({
  distanceKm: sum(trips, ({ km }) => km),
  tripCount: trips.length,
  movingSec: Math.round(sum(trips, ({ start, end }) => end - start) / SECOND),
  idleSec: Math.round(sum(trips, ({ idle }) => idle) / SECOND),
  maxSpeed: Math.round(Math.max(0, ...trips.map(({ maxSpeed }) => maxSpeed))),
  overspeedCount: sum(trips, ({ overspeedCount }) => overspeedCount),
  harshCount: sum(trips, ({ harshAccel, harshBrake }) => harshAccel + harshBrake),
});

/** Each score is 100 without a fault, and decreases with the faults per hour of driving. Undefined without a trip. */
export function scoresOf(trips: readonly LoggedTrip[]) {
  // Without this, zero hours would make the divisions below yield NaN.
  if (trips.length === 0) return undefined;
  const { movingSec, idleSec, overspeedCount, harshCount } = totalsOf(trips);
  const hours = (movingSec * SECOND) / HOUR;
  // Four overspeeds in two hours are two per hour, which gives 100 * 0.9 ** 2 = 81.
  const scoreSpeed = 100 * 0.9 ** (overspeedCount / hours);
  const scoreHarsh = 100 * 0.88 ** (harshCount / hours);
  // The share of engine time spent on trips: 3,600 s moving and 400 s idle give 90.
  const scoreIdle = (100 * movingSec) / (movingSec + idleSec);
  return {
    score: 0.45 * scoreSpeed + 0.35 * scoreHarsh + 0.2 * scoreIdle,
    scoreSpeed,
    scoreHarsh,
    scoreIdle,
  };
}
