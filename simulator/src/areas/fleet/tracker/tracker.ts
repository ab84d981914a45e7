/*
 * Assembles a tracker from parts that share one `driving`: position, engine, zones and the cutoff
 * all follow the same simulated vehicle. The board answers the app, while the returned functions
 * and lists let the backend and tests look inside or make the tracker refuse commands. Settings
 * live in one object that is shared between the board's section, the computed state and the
 * caller.
 */
import { createBoard, type Board, type Housing } from "../../device/board/board";
import { done, record, refused, whole } from "../../device/board/part";
import { siren } from "../../device/board/siren";
import { MINUTE } from "../../device/signals";
import type { DemoVehicle } from "../demoVehicles";
import { createDriving } from "../driving";
import { engine } from "./engine";
import { position } from "./position";
import { demoZones, zoneStore } from "./zones";

/** The tracker in a vehicle: its board, and functions for the backend and for tests. */
export function createTracker(housing: Housing, vehicle: DemoVehicle, number: number) {
  const { clock, seed, since, changed } = housing;
  const driving = createDriving(vehicle, number, seed, since);
  // A new tracker starts without zones and has no engine part.
  const isNew = vehicle.fix === "none";
  const { section: geofence, zones } = zoneStore(isNew ? [] : demoZones(), () => driving.at(clock.now()));
  const settings = {
    intelligent: 0,
    idle_min: 30,
    wake_vib: 1,
    tamper: 1,
    sensitivity: 4,
    tamper_sms: 0,
    sms_num: 1,
    flag: 2,
    siren_tamper: 1,
    siren_geo: 0,
  };
  const sosTests: number[] = [];
  let refuses = false;

  // Worked out at each read. Sleeping needs the engine off now and also `idle_min` minutes ago;
  // the time between is not examined. With the settings above it never sleeps, but is armed
  // whenever the engine is off.
  const state = () => {
    const isOff = (minutesAgo: number) => !driving.at(clock.now() - minutesAgo * MINUTE).running;
    return {
      sleeping: settings.intelligent === 1 && isOff(0) && isOff(settings.idle_min),
      armed: settings.tamper === 1 && isOff(0),
    };
  };
  const board = createBoard(
    housing,
    { model: "KESTRIN-G2", serial: `KG2-${7001 + number}`, firmware: "2.4.1" },
    [
      position(housing, vehicle, driving),
      isNew ? {} : engine(housing, vehicle, driving),
      siren(housing),
      {
        sections: {
          geofence,
          tracker: { ...record(settings), read: () => ({ data: { ...settings, ...state() } }) },
        },
        commands: {
          setCutoff({ on }) {
            // Any whole number but 0 cuts the engine off, counted from the present moment.
            driving.cutOff(whole(on) !== 0, clock.now());
            changed();
            return done;
          },
          sosTest() {
            sosTests.push(clock.now());
            return done;
          },
          clearAccident: () => done,
        },
      },
    ],
  );

  return {
    board: {
      ...board,
      // The flag is read at each call, so `refuse` also takes effect on a board that was handed
      // out earlier. `getConfig` still gets its answer.
      answer: (method, params) =>
        refuses && method !== "getConfig" ? refused("The tracker is locked") : board.answer(method, params),
    } satisfies Board,
    vehicle,
    driving,
    zones,
    settings,
    /** The times at which an SOS test was requested, in order. */
    sosTests: sosTests as readonly number[],
    /** From now on it refuses everything but reads; or with false accepts commands again. */
    refuse: (yes = true) => void (refuses = yes),
  };
}
