/*
 * Runs the alarm system of one home as a state machine, from disarmed through arming, armed and
 * entry to alarm. Changes in the sensors' readings and calls such as `arm` and `disarm` lead to
 * `become`, which sets the state and at most one countdown, and to `happen`, which logs an event
 * and passes it on. Whether a tripped sensor matters depends on the mode, the status and the list
 * of bypassed sensors.
 */
import { BrandRefusal } from "../../area";
import type { Ground } from "../../ground";
import type { JsonRecord } from "../../json";
import type { Device } from "../device/devices";
import { SECOND } from "../device/signals";

export const ARMED_MODES = ["home", "night", "away"] as const;
type ArmedMode = (typeof ARMED_MODES)[number];

/** An input of a device, tripped while it reads 1. */
export interface Sensor {
  /**
   * Also the key by which `trip` and `bypass` know the sensor, so it has to be unique within a
   * home.
   */
  readonly name: string;
  readonly kind: string;
  readonly device: Device;
  readonly key: string;
  /** On the way in: it starts the entry countdown instead of the alarm. */
  readonly delayed?: boolean;
  /** The modes in which it is monitored. Without any it always is, like a smoke detector. */
  readonly modes?: readonly ArmedMode[];
}

export interface Setup {
  readonly sensors: readonly Sensor[];
  readonly sirens: readonly { name: string; device: Device }[];
}

export interface SecurityEvent {
  readonly at: number;
  readonly kind: string;
  readonly mode?: string;
  readonly detail?: JsonRecord;
  readonly by?: string | null;
}

export interface State {
  mode: ArmedMode | "off";
  status: "disarmed" | "arming" | "armed" | "entry" | "alarm";
  /** The end of the current countdown. */
  until?: number;
  /**
   * True once the sirens have had their time. The status stays "alarm" until somebody disarms.
   */
  sirenOff?: boolean;
  cause?: string;
  /**
   * Names of the sensors that were open when the system was armed. They are ignored until they
   * close.
   */
  bypass: string[];
}

export const EXIT_DELAY = 30 * SECOND;
const ENTRY_DELAY = 30 * SECOND;
const SIRENS_SOUND = 180 * SECOND;
const EVENTS_KEPT = 20;

export type Guard = ReturnType<typeof createGuard>;

/** The alarm system of one home. `tell` is called for each event. */
export function createGuard({ clock, devices }: Ground, setup: Setup, tell: (event: SecurityEvent) => void) {
  /** The newest first. */
  const events: SecurityEvent[] = [];
  let state: State = { mode: "off", status: "disarmed", bypass: [] };
  let stopCounting: (() => void) | undefined;

  // An input without a signal yields `undefined` and so counts as closed.
  const isTripped = ({ device, key }: Sensor) => device.signals.get(key)?.at(clock.now()) === 1;
  const isAlarming = () => state.status === "alarm" || state.status === "entry";

  const happen = (event: Omit<SecurityEvent, "at">) => {
    // `unshift` returns the new length: the 21st event makes it 21 and the oldest is dropped.
    if (events.unshift({ at: clock.now(), ...event }) > EVENTS_KEPT) events.pop();
    tell(events[0]!);
  };
  const become = (next: Partial<State>, then?: { after: number; run: () => void }) => {
    // The old countdown has to end first. Otherwise an alarm would still be raised after somebody
    // disarmed during the entry delay.
    stopCounting?.();
    stopCounting = then && clock.after(then.after, then.run);
    // Without `then`, `until` becomes undefined, so no past deadline is left behind.
    state = { ...state, until: then && clock.now() + then.after, ...next };
  };
  const sound = (on: number) => {
    const params = { on, duration_s: SIRENS_SOUND / SECOND };
    for (const { device } of setup.sirens)
      device.callWhenConnected("setSiren", params, clock.now() + SIRENS_SOUND, "Home security");
  };

  const raise = (cause: string, event: Omit<SecurityEvent, "at">) => {
    const silence = () => {
      become({ sirenOff: true });
      sound(0);
      happen({ kind: "silenced" });
    };
    // A panic during an alarm comes through here too and starts the 180 s anew.
    become({ status: "alarm", cause, sirenOff: false }, { after: SIRENS_SOUND, run: silence });
    sound(1);
    happen(event);
  };

  const onTripped = ({ name, modes, delayed }: Sensor) => {
    const { mode, status, bypass } = state;
    // A sensor without modes is watched even when disarmed. The others need the current mode in
    // their list and are ignored during the exit countdown, so people can walk out past them.
    const isWatched = !modes || (status !== "arming" && modes.some((one) => one === mode));
    if (!isWatched || bypass.includes(name)) return;
    const detail = { sensor: name };
    const alarm = () => raise(name, { kind: "alarm", detail });
    // A further trip during an alarm is logged but doesn't prolong the sirens.
    if (status === "alarm") happen({ kind: "trip", detail });
    else if (!delayed) alarm();
    else if (status === "armed") {
      become({ status: "entry", cause: name }, { after: ENTRY_DELAY, run: alarm });
      happen({ kind: "entry", detail });
    }
  };
  const onClosed = ({ name }: Sensor) => {
    if (!state.bypass.includes(name)) return;
    state.bypass = state.bypass.filter((other) => other !== name);
    happen({ kind: "rejoined", detail: { sensor: name } });
  };

  const looks = setup.sensors.map((sensor) => {
    // Starts from the present reading, so a sensor that is already open counts as tripped only
    // after it has closed and opened again.
    let was = isTripped(sensor);
    const look = () => {
      // `look` runs on readings and from `trip`, so the same change can be seen twice. This
      // comparison handles it once.
      if (was === isTripped(sensor)) return;
      was = !was;
      (was ? onTripped : onClosed)(sensor);
    };
    devices.onReading({ deviceId: sensor.device.record.id, keys: [sensor.key] }, look);
    return look;
  });

  return {
    setup,
    events,
    isTripped,
    state: (): Readonly<State> => state,

    /** Opens or closes a sensor, with immediate effect. */
    trip(name: string, tripped = true) {
      const sensor = setup.sensors.find((one) => one.name === name);
      sensor?.device.measure(sensor.key, Number(tripped));
      for (const look of looks) look();
      return sensor !== undefined;
    },

    arm(mode: ArmedMode, by: string | null, force: boolean) {
      if (isAlarming()) throw new BrandRefusal(409, "alarm_active");
      if (setup.sensors.length === 0) throw new BrandRefusal(409, "no_sensors");
      // Sensors without modes are left out: an open one neither prevents arming nor is bypassed.
      const open = setup.sensors
        .filter((sensor) => sensor.modes?.includes(mode) && isTripped(sensor))
        .map(({ name }) => name);
      if (open.length > 0 && !force) throw new BrandRefusal(409, "sensors_open", { open });
      const armed = () => {
        become({ status: "armed" });
        happen({ kind: "armed", mode, by });
      };
      // Mode and bypass have to be in place before `armed` or `become` runs, as both carry them
      // over. With `force` and an open Kitchen window, `bypass` is ["Kitchen window"].
      state = { ...state, mode, bypass: open };
      // Only those who go away need time to leave.
      if (mode !== "away") return armed();
      become({ status: "arming" }, { after: EXIT_DELAY, run: armed });
      return happen({ kind: "arming", mode, by });
    },

    disarm(by: string | null) {
      if (state.status === "disarmed") return;
      if (state.status === "alarm") sound(0);
      // Having no `then`, this also cancels a running exit, entry or siren countdown.
      become({ mode: "off", status: "disarmed", cause: undefined, sirenOff: false, bypass: [] });
      happen({ kind: "disarmed", by });
    },

    // Works in any state. From "off" the mode stays "off" while the status becomes "alarm", which
    // `disarm` can end because it looks at the status.
    panic: (by: string | null) => raise("Panic", { kind: "panic", by, detail: { by } }),
  };
}
