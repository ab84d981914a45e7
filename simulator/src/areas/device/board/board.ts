/*
 * Assembles a simulated board from parts and answers for it. Fitting a part merges its signals,
 * sections, commands and description into collections that the whole board shares, where a later
 * part replaces an entry of the same name. Commands, settings and `info` read those collections
 * when asked, so parts that are added later count as well. Restarts and updates run on the clock
 * and disconnect the board through its housing.
 */
import { drift, MINUTE, SECOND, type Signal } from "../signals";
import { customProtocol } from "./customProtocol";
import { expressions } from "./expressions";
import { links } from "./links";
import { messages } from "./messages";
import { type Circuit, done, type Params, type Part, refused, type Section, table, whole } from "./part";
import { polledModbus } from "./polledModbus";
import { keptSettings } from "./settings";

const RESTART = 8 * SECOND;
const DOWNLOAD = 20 * SECOND;

interface Make {
  readonly model: string;
  readonly serial: string;
  /**
   * Only the version at the start; the board changes its own copy when it installs another.
   */
  readonly firmware: string;
}

/** The device itself, from the platform's point of view: it describes itself, measures, and takes commands. */
export interface Board {
  info(): Record<string, unknown>;
  readonly signals: Map<string, Signal>;
  /** The reply to a command. */
  answer(method: string, params: Params): unknown;
  /** Settings that the platform sends as shared attributes. */
  take(shared: Params): void;
  /** Adds another part. Absent if the board can't be extended. */
  fit?(part: Part): void;
  /** Restarts with this firmware. Absent if the board can't be updated. */
  install?(version: string): void;
}

export interface Housing extends Circuit {
  /** Disconnects for a while. */
  restart(milliseconds: number): void;
  /** The version of the firmware that it would get at this address, if any. */
  firmwareAt(url: string): string | undefined;
}

/** The firmware's diagnostics for technicians. */
const diagnostics = (firmware: string, uptime: number) => ({
  fw: firmware,
  uptime_s: uptime,
  boot_reason: "software",
  net: "wifi",
  failovers: 0,
  heap: 148_320,
  heap_min: 112_640,
  int_ram: 61_200,
  int_ram_min: 48_900,
  int_blk: 31_744,
  psram: 3_912_448,
  tasks: 27,
  coredump: 0,
});

/**
 * These and the next list are reported as 0 unless a part's `info` says otherwise, as the
 * smart-home bridge does for "homekit" or "matter".
 */
const ABILITIES = [
  "rs485_enable",
  "lte_enable",
  "ir_enable",
  "rf_enable",
  "ifttt_enable",
  "homekit",
  "matter",
];
const MORE_ABILITIES = ["matter_gw", "wled", "lora", "energy", "water", "vehicle", "fleet", "gps"];

/** What can be set up on every board, whatever it carries. */
const firmwareParts = (housing: Housing, serial: string): Part[] => [
  links(housing, serial),
  messages(),
  customProtocol(),
  polledModbus(housing),
  expressions(housing),
  keptSettings(),
  { sections: { counters: table("counters", []) } },
];

/** Puts parts together; the firmware's own commands and settings come with every board. */
export function createBoard(housing: Housing, make: Make, built: readonly Part[]): Board {
  const { clock, seed } = housing;
  let { firmware } = make;
  // The board claims to have been running for 11 days at `since`; the factor is the milliseconds
  // in a day.
  let bootedAt = housing.since - 11 * 86_400_000;
  let updatesItself = 1;

  const wander = drift(seed, 5 * MINUTE);
  // Whole seconds. During a restart `bootedAt` lies in the future, and the lower limit keeps the
  // result at 0 until then.
  const uptime = (time: number) => Math.max(0, Math.floor((time - bootedAt) / 1000));
  const signals = new Map<string, Signal>();
  const sections = new Map<string, Section>();
  const partsInfo: Record<string, unknown> = {};
  // Only the prefix followed by nothing but digits counts: "do1" is an output, "do1_power" would
  // not be.
  const count = (prefix: string) =>
    [...signals.keys()].filter((key) => key.startsWith(prefix) && /^\d+$/.test(key.slice(prefix.length)))
      .length;

  const restart = () => {
    housing.restart(RESTART);
    // Uptime starts again when the board is back, not when it goes away.
    bootedAt = clock.now() + RESTART;
  };
  const install = (version: string) => {
    firmware = version;
    restart();
  };
  // The reply comes at once, while the work follows: 20 seconds of download, then the new version
  // and a restart of 8 seconds, so the board is back after 28. An unknown address schedules
  // nothing.
  const update = (url: unknown) => {
    const version = housing.firmwareAt(String(url));
    if (!version) return refused("No firmware at this address");
    clock.after(DOWNLOAD, () => install(version));
    return done;
  };

  const commands: Record<string, (params: Params) => unknown> = {
    devConfig: () => ({
      ...done,
      num_outputs: count("do"),
      num_inputs: count("di"),
      num_adc: count("adc"),
      num_counters: count("counter"),
      num_vflags: count("flag"),
      num_dac: count("dac"),
    }),
    getStatus: () => ({ ...done, auto_ota: updatesItself, fw: firmware }),
    setAutoOta({ value }) {
      updatesItself = whole(value);
      return done;
    },
    getDiag: () => diagnostics(firmware, uptime(clock.now())),
    reboot() {
      // Restarting right here would disconnect the board before this reply is returned.
      clock.after(SECOND, restart);
      return done;
    },
    ota: ({ url }) => update(url),
    getConfig(params) {
      const section = sections.get(String(params.section));
      return section
        ? { ...done, section: params.section, ...section.read(params) }
        : refused("No such section");
    },
    setConfig({ section, data }) {
      const written = sections.get(String(section));
      if (!written) return refused("No such section");
      // A section may throw on data of the wrong shape, as the counters do when their rows are
      // missing. The sender then gets a refusal instead of an exception.
      try {
        written.write(data);
        return done;
      } catch {
        return refused("The settings could not be read");
      }
    },
  };
  // The check for own members keeps a method named "toString" from reaching what every object
  // inherits.
  const answer = (method: string, params: Params) =>
    Object.hasOwn(commands, method) ? commands[method]!(params) : refused(`Unknown method ${method}`);
  // Merges first and calls `fitted` last, so a part finds its own signals there. It receives the
  // live map, which will also show signals of parts fitted later.
  const fit = (part: Part) => {
    for (const [key, signal] of Object.entries(part.signals ?? {})) signals.set(key, signal);
    for (const [name, section] of Object.entries(part.sections ?? {})) sections.set(name, section);
    Object.assign(commands, part.commands);
    Object.assign(partsInfo, part.info);
    part.fitted?.({ signals, answer });
  };
  // The firmware's parts go first so that the built ones can replace their entries: real counters
  // take the place of the empty "counters" table.
  [...firmwareParts(housing, make.serial), ...built].forEach(fit);
  fit({
    signals: { wifi_rssi: { at: (time) => Math.round(-61 + 6 * wander(time)) }, uptime_s: { at: uptime } },
  });

  return {
    signals,
    answer,
    fit,
    install,
    // The order matters: zeros first, then what the parts reported. A board with four inputs gives
    // `input_num` 4, and one without keeps the 0.
    info: () => ({
      model: make.model,
      serial: make.serial,
      firmware,
      output_num: 0,
      input_num: 0,
      sensor_num: 0,
      adc_num: 0,
      dac_num: 0,
      addon_num: 0,
      lan_enable: 1,
      ...Object.fromEntries([...ABILITIES, ...MORE_ABILITIES].map((ability) => [ability, 0])),
      ...partsInfo,
    }),
    /** An output's key among them switches it: `{do1: 1}`. */
    take(shared) {
      for (const [key, value] of Object.entries(shared)) {
        // Takes "do1" apart into index "1" and ignores keys of another form.
        const index = /^do(\d+)$/.exec(key)?.[1];
        // Goes the same way as a command, so both switch alike. On a board without `setOutput` the
        // refusal is dropped.
        if (index) answer("setOutput", { index, value });
      }
    },
  };
}
