import type { Device } from "../../device/device";
import { outputsOf, titleOf } from "../deviceFacts";

export type Reader = ReturnType<typeof createReader>;

const wordsIn = (text: string) => text.toLowerCase().split(/[^\p{L}\p{N}]+/u);

/** Finds the devices in a sentence, and collects remarks about it. */
export function createReader(devices: readonly Device[]) {
  const named: Device[] = [];
  const used = new Set<Device>();
  const [problems, questions, notes] = [new Set<string>(), new Set<string>(), new Set<string>()];

  const byWords = (phrase: string) => {
    const words = wordsIn(phrase);
    const found = devices.filter((device) => words.every((word) => wordsIn(titleOf(device)).includes(word)));
    const [first] = found;
    if (!first) problems.add(`No device called ${phrase}`);
    else if (found.length === 1) notes.add(`“${phrase}” is ${titleOf(first)}`);
    else {
      problems.add(`More than one device is called ${phrase}`);
      questions.add(`Which do you mean: ${found.slice(0, 4).map(titleOf).join(", ")}?`);
    }
    return first;
  };

  return {
    problems,
    questions,
    notes,

    /** In lower case, with "@0", "@1"… for whole names, so that no word of a name is taken for grammar. */
    masked(sentence: string) {
      let text = ` ${sentence.toLowerCase().replaceAll(/\s+/g, " ").replace(/[.!]$/, "")} `;
      const names = devices
        .flatMap((device) => [titleOf(device), device.record.name].map((name) => ({ device, name })))
        .toSorted((a, b) => b.name.length - a.name.length);
      for (const { device, name } of names) {
        const inFull = ` ${name.toLowerCase()} `;
        if (text.includes(inFull)) text = text.replaceAll(inFull, ` @${named.push(device) - 1} `);
      }
      return text.replaceAll(/ (the|my)(?= )/g, "").trim();
    },

    device(phrase: string) {
      const device = /^@\d+$/.test(phrase) ? named[Number(phrase.slice(1))] : byWords(phrase);
      if (device) used.add(device);
      return device;
    },

    /** The first of a device's readings that matches one of the patterns. */
    keyOf(device: Device, ...likely: RegExp[]) {
      const keys = [...device.signals.keys()];
      const [key] = likely.flatMap((pattern) => keys.filter((one) => pattern.test(one)));
      if (key === undefined) problems.add(`${titleOf(device)} reports nothing of the kind`);
      else notes.add(`The reading of ${titleOf(device)} that counts is “${key}”`);
      return key ?? "";
    },

    /** Switches a device's first output, by its own method and number. */
    switching(device: Device, on: boolean) {
      const { count, method, base } = outputsOf(device);
      const told = { type: "device", deviceId: device.record.id };
      // The strip uses `on`; the app describes every command by `value`.
      if (count < 1 && device.signals.has("light1"))
        return { ...told, method: "setWled", params: { id: 1, on: Number(on), value: Number(on) } };
      if (count < 1) problems.add(`${titleOf(device)} has no output to switch`);
      if (count > 1) notes.add(`The first output of ${titleOf(device)} is meant`);
      return { ...told, method, params: { index: base, value: Number(on) } };
    },

    remarks: () => ({
      names: {
        devices: Object.fromEntries([...used].map((device) => [device.record.id, titleOf(device)])),
        homes: {},
        scenes: {},
      },
      problems: [...problems],
      questions: [...questions],
      notes: [...notes],
    }),
  };
}
