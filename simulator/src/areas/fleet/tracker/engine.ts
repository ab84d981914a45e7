/*
 * Derives the engine's readings from the driving at a given time, so a past moment can be read
 * again with the same result. `reading` handles the values that depend on a running engine, and
 * `faults` those that report on a fixed beat. The one thing kept here is the list of times at
 * which the codes were cleared.
 */
import { type Circuit, done, type Part } from "../../device/board/part";
import { drift, MINUTE, round, SECOND, type Signal, type Value } from "../../device/signals";
import type { DemoVehicle } from "../demoVehicles";
import type { Driving, Moment } from "../driving";
import { drivingSignal, onceIn } from "./position";

/** The reader on the vehicle's diagnostic port, and the float in its tank. */
export function engine({ clock, seed, changed }: Circuit, vehicle: DemoVehicle, driving: Driving): Part {
  // The seeds differ from each other and from the one used for the satellites, so that the curves
  // don't move in step.
  const foot = drift(seed + 1, 15 * SECOND);
  const slosh = drift(seed + 2, 7 * MINUTE);
  const cleared: number[] = [];

  // `off` is the value with the engine stopped. Load is 0.12 while idling, which gives 700 + 800 *
  // 0.12 = 796 for `obd_rpm`.
  const reading = (off: number, on: (moment: Moment, load: number) => number) =>
    drivingSignal(driving, (moment, time) =>
      Math.round(moment.running ? on(moment, moment.kmh ? 0.45 + 0.25 * foot(time) : 0.12) : off),
    );
  // Codes vanish from the first clearing on and don't return, while earlier times still show them.
  const faults = (read: (codes: readonly string[]) => Value): Signal => ({
    at: (time) => read(time >= (cleared[0] ?? Infinity) ? [] : (vehicle.faultCodes ?? [])),
    isReportedAt: (time) => onceIn(2 * MINUTE, time),
    changes: cleared,
  });

  return {
    signals: {
      fuel_pct: {
        at: (time) => round(driving.at(time).fuel + 0.4 * slosh(time), 1),
        isReportedAt: (time) => onceIn(5 * MINUTE, time),
      },
      obd_rpm: reading(0, ({ kmh }, load) => 700 + 18 * kmh + 800 * load),
      obd_speed: reading(0, ({ kmh }) => kmh),
      obd_coolant: reading(38, ({ running }, load) => Math.min(86 + 8 * load, 45 + running / (6 * SECOND))),
      obd_load: reading(0, (_, load) => 100 * load),
      obd_throttle: reading(0, (_, load) => 60 * load),
      obd_iat: reading(31, (_, load) => 33 + 9 * load),
      obd_maf: reading(0, ({ kmh }, load) => 2 + 0.2 * kmh + 14 * load),
      obd_runtime: reading(0, ({ running }) => running / SECOND),
      obd_volt: reading(vehicle.fix ? 11_640 : 12_560, (_, load) => 14_200 - 400 * load),
      obd_fuel: drivingSignal(driving, ({ fuel }) => Math.round(fuel)),
      obd_mil: faults((codes) => (codes.length ? 1 : 0)),
      obd_dtc: faults((codes) => codes.length),
      obd_dtcs: faults((codes) => codes.join()),
      obd_vin: faults(
        () => `KS9${vehicle.kind[0]!.toUpperCase()}2PN4R${String(seed % 1e8).padStart(8, "0")}`,
      ),
    },
    commands: {
      clearDtc() {
        // The time is stored before `changed` is called, so that a reading taken in response
        // already finds no codes.
        cleared.push(clock.now());
        changed();
        return done;
      },
    },
  };
}
