/*
 * Simulates a WLED light whose state, segments and presets live in the closure of one call.
 * Changes go through `set`, while `get` and `live` read the same objects, so a change shows in
 * both at once.
 */
import { isRecord, listOf } from "../../../json";
import { type Params, whole } from "../../device/board/part";
import { type Member, refuse } from "./member";

/**
 * The position is the effect's number, so the placeholders must stay: 6 gives "Rainbow".
 */
const EFFECTS =
  "Solid,Blink,Breathe,RSVD,Wipe,Colorloop,Rainbow,RSVD,Scan,Fade,Theater,Twinkle,-,Sparkle,Chase,Aurora,Fireworks,Candle".split(
    ",",
  );
const PALETTES = "Default,Party,Cloud,Lava,Ocean,Forest,Rainbow,RSVD,Sunset,Breeze,Pastel,Autumn".split(",");

interface Strip {
  /**
   * Each with its name, its number of LEDs and its colour. A fourth value in a colour means that the light has white
   * LEDs.
   */
  readonly segments: readonly (readonly [name: string, leds: number, color: number[]])[];
  readonly mainseg?: number;
  readonly on?: boolean;
  readonly fx?: number;
}

export type Wled = ReturnType<typeof wled>;

/** A WLED light that stores its settings. */
export function wled(host: string, { segments, mainseg = 0, on = false, fx = 0 }: Strip) {
  let count = 0;
  const seg = segments.map(([n, leds, color], id) => {
    // `stop` is exclusive and equals the next start: 60, 90 and 30 LEDs give 0 to 60, 60 to 150
    // and 150 to 180.
    const start = count;
    count += leds;
    return { id, n, start, stop: count, col: [color], fx, sx: 128, ix: 128, pal: 0, cct: 127 };
  });
  const hasWhite = segments.some(([, , color]) => color.length > 3);
  const state = { on, bri: 160, ps: -1, mainseg, nl: { on: false, dur: 60, mode: 1, tbri: 0 }, seg };
  const presets = new Map<number, { name: string; look: Params }>();
  // With 180 LEDs at brightness 160 this is 180 * 12 * 160 / 255, rounded to 1355.
  const power = () => (state.on ? Math.round((count * 12 * state.bri) / 255) : 0);

  const set = ({ ps, nl, seg: patches, ...plain }: Params) => {
    // An unknown preset throws before anything has changed. The stored look has no `ps`, so the
    // inner call goes no deeper, and the copy keeps later patches out of the preset. Other values
    // in the same request are applied afterwards and win.
    if (ps !== undefined) set(structuredClone(presets.get(whole(ps))?.look ?? refuse("wled.noPreset")));
    Object.assign(state, plain);
    Object.assign(state.nl, nl);
    // A patch for a segment that doesn't exist lands in a throwaway object.
    for (const patch of listOf(patches).filter(isRecord)) Object.assign(seg[whole(patch.id)] ?? {}, patch);
    // A changed segment no longer matches a preset, so `ps` becomes -1. Changing only the power or
    // brightness keeps it.
    if (ps !== undefined || patches) state.ps = whole(ps, -1);
  };

  const member: Member = {
    kind: "wled",
    host,
    live() {
      const main = seg[mainseg]!;
      const now = { on: state.on, bri: state.bri, color: main.col[0], fxName: EFFECTS[main.fx] };
      return { online: true, channels: [], wled: { ...now, leds: count, powerMa: power() } };
    },
  };
  return {
    ...member,
    state,
    set,
    get: () => ({
      state,
      info: {
        ver: "0.15.0",
        leds: { count, pwr: power(), maxpwr: 2500, lc: hasWhite ? 7 : 1 },
        wifi: { signal: 78 },
      },
      effects: EFFECTS,
      palettes: PALETTES,
      presets: [...presets].map(([id, { name }]) => ({ id, name })),
    }),
    savePreset: (id: number, name: string) =>
      void presets.set(id, { name, look: structuredClone({ on: state.on, bri: state.bri, seg }) }),
    deletePreset: (id: number) => void presets.delete(id),
  };
}
