import type { Circuit, Part } from "../../device/board/part";
import { drift, MINUTE, round, SECOND, type Signal, type Value } from "../../device/signals";
import type { DemoVehicle } from "../demoVehicles";
import type { Driving, Moment } from "../driving";

/** The time between two reports while driving. */
export const BEAT = 10 * SECOND;

/** Whether the report at `time` is the first of its period. */
export const onceIn = (period: number, time: number) => time % period < BEAT;

/** A reading in each report while driving, and every two minutes while the vehicle stands still. */
export const drivingSignal = (driving: Driving, read: (moment: Moment, time: number) => Value): Signal => ({
  at: (time) => read(driving.at(time), time),
  // The report after the stop shows that it stands still.
  isReportedAt: (time) =>
    onceIn(2 * MINUTE, time) || driving.at(time).kmh > 0 || driving.at(time - BEAT).kmh > 0,
  get changes() {
    return driving.changes();
  },
});

/** The GPS receiver. */
export function position({ seed }: Circuit, { fix }: DemoVehicle, driving: Driving): Part {
  const sky = drift(seed, 5 * MINUTE);
  return {
    info: { vehicle: 1, fleet: 1, gps: 1, lte_enable: 1, lan_enable: 0 },
    signals: {
      gps_fix: drivingSignal(driving, () => (fix ? 0 : 1)),
      gps_sats: drivingSignal(driving, (_, time) => (fix ? 0 : Math.round(10 + 3 * sky(time)))),
      ...(fix !== "none" && {
        latitude: drivingSignal(driving, ({ lat }) => round(lat, 6)),
        longitude: drivingSignal(driving, ({ lng }) => round(lng, 6)),
        speed: drivingSignal(driving, ({ kmh }) => round(kmh, 1)),
        heading: drivingSignal(driving, ({ heading }) => Math.floor(heading)),
      }),
    },
  };
}
