/*
 * Models relays that obey their settings for delay, jog, group and use. A command goes through
 * `switchFrom` to `switchOn` or straight to `turn`, and timers and settings writes end in `turn`
 * as well, the one place where a relay changes. Each output has at most one timer, kept in a map
 * that these functions share.
 */
import { held } from "../held";
import { type Course, scaled, sum } from "../signals";
import { type Circuit, done, type Params, type Part, obeyed, refused, whole } from "./part";

export interface Output {
  readonly name: string;
  /** The power of its load while it is on. */
  readonly watts: number;
  /** Its states from before anybody could switch it. */
  readonly past: Course;
}

/** Modes of an output: it turns on after a delay, or it turns off after a time. */
const DELAY = 1;
const JOG = 2;

/** Relays: "do1", "do2"… and the total power of their loads. */
export function outputs(
  { clock, since, changed }: Circuit,
  wired: readonly Output[],
  countsFromZero = false,
) {
  const relays = wired.map(({ past }) => held(past, since));
  const first = countsFromZero ? 0 : 1;
  const values = () => relays.map((relay, at) => ({ id: at + first, value: relay.at(clock.now()) }));

  const rows = wired.map(({ name }, at) => ({
    id: at + 1,
    name,
    type: 0,
    enable: 1,
    reverse: 0,
    group: 0,
    delay_time: 0,
  }));
  const settings = obeyed("data", rows, () => {
    // Each write of the settings also switches off the outputs that are out of use, which cancels
    // their timers.
    for (const at of relays.keys()) if (!settingsOf(at).isUsed) turn(at, 0);
  });
  const settingsOf = (at: number) => {
    // An output without a row counts as in use, with no mode, group or delay.
    const { enable, type, group, delay_time } = settings.row(at + 1);
    return {
      isUsed: whole(enable, 1) === 1,
      mode: whole(type),
      group: whole(group),
      time: whole(delay_time) * 100,
    };
  };

  /** Functions that cancel the delay or the jog of an output. */
  const timers = new Map<number, () => void>();
  const turn = (at: number, value: 0 | 1) => {
    // Any switching ends the pending timer first; otherwise an old delay or jog could still undo
    // the new state.
    timers.get(at)?.();
    timers.delete(at);
    const { group } = settingsOf(at);
    // The others in the group go off before this one comes on, so two are never on together. Group
    // 0 means no group.
    if (value && group > 0)
      for (const other of relays.keys())
        if (other !== at && settingsOf(other).group === group) turn(other, 0);
    relays[at]!.set(value, clock.now());
    changed();
  };
  const switchOn = (at: number) => {
    const { mode, time } = settingsOf(at);
    const later = (value: 0 | 1) =>
      timers.set(
        at,
        clock.after(time, () => turn(at, value)),
      );
    if (mode === DELAY && time > 0) {
      // A repeated command doesn't restart a delay that is already running.
      if (!timers.has(at)) later(1);
      return;
    }
    turn(at, 1);
    // This has to follow `turn`, which would cancel the new timer and leave the output on.
    // Switching on again restarts the jog time.
    if (mode === JOG && time > 0) later(0);
  };

  const switchFrom =
    (base: number) =>
    ({ index, value }: Params) => {
      // Index 1 of "setOutput" and index 0 of "setRelay" both reach the first relay.
      const at = whole(index) - base;
      const relay = relays[at];
      if (!relay) return refused("No such output");
      if (!settingsOf(at).isUsed) return refused("This output is not in use");
      if (whole(value)) switchOn(at);
      else turn(at, 0);
      // The value is the state right now, so an output that waits for its delay still answers 0.
      return { ...done, index: whole(index), value: relay.at(clock.now()) };
    };
  const addressing = countsFromZero
    ? { out_rpc: "setRelay", out_base: 0 }
    : { out_rpc: "setOutput", out_base: 1 };

  const part: Part = {
    info: { output_num: wired.length, io_map: { ...addressing, out_key: "do" } },
    signals: Object.fromEntries(relays.map((relay, at) => [`do${at + 1}`, relay])),
    commands: {
      getAllOutputs: () => ({ ...done, values: values() }),
      setOutput: switchFrom(1),
      ...(countsFromZero && { setRelay: switchFrom(0) }),
    },
    sections: { output: settings.section },
  };
  /** Watts, all loads together. */
  const load = sum(...relays.map((relay, at) => scaled(relay, wired[at]!.watts)));
  return { part, load, relays };
}
