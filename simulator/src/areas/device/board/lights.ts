/*
 * Simulates dimmable light strips that are addressed by slot number. Each strip holds its settings
 * and derives from them a brightness signal, which in turn feeds the total load. Every change,
 * whether from a command, a preset or the sleep timer, passes through the strip's `take`, which
 * keeps settings and signal in step. The list of devices can be rewritten separately from the
 * strips themselves.
 */
import { held } from "../held";
import { constant, scaled, sum } from "../signals";
import { filledSlots } from "./links";
import { type Circuit, done, type Params, type Part, refused, whole } from "./part";

const EFFECTS = ["Solid", "Blink", "Breathe", "Wipe", "Rainbow", "Colour loop", "Fire", "Twinkle", "Sparkle"];
const PALETTES = ["Default", "Party", "Cloud", "Lava", "Ocean", "Forest", "Sunset"];
const PRESETS = [
  { id: 1, name: "Work" },
  { id: 2, name: "Evening", bri: 90, r: 255, g: 147, b: 41 },
  { id: 3, name: "Party", bri: 255, fx: 4, pal: 1 },
];

const START = { on: 0, bri: 160, r: 255, g: 180, b: 107, cct: 60, fx: 0, pal: 0, sx: 128, ix: 128, nl: 0 };
type State = typeof START;
const KEYS = Object.keys(START) as (keyof State)[];

const strip = ({ clock, since, changed }: Circuit) => {
  const state: State = { ...START };
  const brightness = held(constant(0), since);
  let cancelSleep: (() => void) | undefined;

  const take = (changes: Params) => {
    // A missing field keeps its value, and so does one that isn't a number. The rest is limited to
    // 0 to 255, so 300 becomes 255.
    for (const key of KEYS)
      if (changes[key] !== undefined)
        state[key] = Math.min(255, Math.max(0, whole(changes[key], state[key])));
    // The setting runs to 255 but the signal is in percent: 160 gives 63. A strip that is off
    // keeps its setting for the next time.
    brightness.set(state.on ? Math.round((state.bri * 100) / 255) : 0, clock.now());
    changed();
  };
  const sleepIn = (minutes: number) => {
    // A new sleep time replaces the running one, and 0 just cancels it.
    cancelSleep?.();
    cancelSleep = minutes > 0 ? clock.after(minutes * 60_000, () => take({ on: 0, nl: 0 })) : undefined;
  };
  return {
    state,
    brightness,
    set(changes: Params) {
      const { id: _, name: __, ...preset } = PRESETS.find((one) => one.id === changes.ps) ?? PRESETS[0]!;
      // Fields sent along with a preset win over the preset's own. An unknown preset falls back to
      // the first, which has no fields to apply.
      take(changes.ps === undefined ? changes : { ...preset, ...changes });
      if (changes.nl !== undefined) sleepIn(whole(changes.nl));
    },
  };
};

/** LED strips behind the board: "light1"… reports the brightness in percent, 0 when off. */
export function lights(circuit: Circuit, names: readonly string[], wattsEach: number) {
  const strips = names.map(() => strip(circuit));
  const bySlot = new Map(strips.map((one, at) => [at + 1, one]));
  const of = ({ id }: Params) => bySlot.get(whole(id));
  const installed = names.map((name, at) => ({ name, host: `192.168.1.${60 + at}` }));
  let devices: Params[] = installed.map((light, at) => ({ id: at + 1, ...light, enable: 1 }));

  const part: Part = {
    info: { wled: 1 },
    signals: Object.fromEntries(strips.map(({ brightness }, at) => [`light${at + 1}`, brightness])),
    commands: {
      getWled: () => ({
        ...done,
        wled: devices.filter(({ enable }) => enable === 1).map(({ id, name }) => ({ id, name })),
      }),
      getWledState: (params) => (of(params) ? { ...done, ...of(params)!.state } : refused("No such light")),
      setWled(params) {
        const light = of(params);
        if (!light) return refused("No such light");
        light.set(params);
        return done;
      },
      getWledPresets: () => ({ ...done, presets: PRESETS.map(({ id, name }) => ({ id, name })) }),
      getWledEffects: ({ what }) => ({ ...done, names: what === "pal" ? PALETTES : EFFECTS }),
      wledScan: () => ({ ...done, found: [...installed, { name: "Shelf light", host: "192.168.1.77" }] }),
    },
    sections: {
      wled: {
        read: () => ({ total: 8, devices }),
        write(data) {
          devices = filledSlots(data, "host");
          // A slot that already has a strip keeps it, and with it the state. Strips made here
          // answer commands, but the signals and the load cover just those from `names`.
          for (const slot of devices) if (!of(slot)) bySlot.set(whole(slot.id), strip(circuit));
        },
      },
    },
  };
  // Brightness counts in percent, so the factor is the watts of one percent: 0.2 for a strip of 20
  // W.
  return { part, load: sum(...strips.map(({ brightness }) => scaled(brightness, wattsEach / 100))) };
}
