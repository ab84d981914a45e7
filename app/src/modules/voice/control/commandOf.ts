import type { Scene } from "@/modules/scenes/Scene";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { plainWords, VoiceIntent } from "../voiceWords";

export type NamedScene = Pick<Scene, "id" | "name" | "deviceIds" | "letsIn">;

/** What can be named. A list is asked for only when the phrase needs it, so the other one may fail. */
export interface Catalog {
  readonly devices: () => Promise<readonly DeviceLite[]>;
  readonly scenes: () => Promise<readonly NamedScene[]>;
}

export type Command =
  | { readonly kind: "none"; readonly isForLater: boolean }
  | { readonly kind: "all"; readonly on: boolean }
  | { readonly kind: "device"; readonly on: boolean; readonly device: DeviceLite }
  | { readonly kind: "scene"; readonly scene: NamedScene };

/** They stand in a name as in any sentence: "turn on the fan" doesn't mean the "Van in the workshop". */
const fillers = ["the", "and", "for"];

/** How many words of a name the phrase holds. Shorter ones than three letters would be found everywhere. */
const score = (name: string, phrase: string) =>
  name
    .toLowerCase()
    .split(/\s+/)
    .filter((part) => part.length >= 3 && !fillers.includes(part) && phrase.includes(part)).length;

const numbersIn = (words: readonly string[]) => words.filter((word) => /^\d+$/.test(word));

/** The first of those that the phrase names best. "Pump 3" is neither of "Pump 1" and "Pump 2". */
function bestOf(devices: readonly DeviceLite[], phrase: string) {
  const said = plainWords(phrase).split(" ");
  const numbers = numbersIn(said);
  let best: { device: DeviceLite; points: number } | undefined;
  for (const device of devices) {
    const words = plainWords(device.name).split(" ");
    const own = numbersIn(words);
    if (numbers.length > 0 && own.length > 0 && !own.some((number) => numbers.includes(number))) continue;
    const parts = Math.max(score(device.name, phrase), score(device.code ?? "", phrase));
    // Short words, such as a number, only tell between those that are named alike.
    const points = parts && parts + words.filter((word) => said.includes(word)).length / 100;
    if (points > (best?.points ?? 0)) best = { device, points };
  }
  return best?.device;
}

/** Undefined when the words name nothing. */
export async function commandOf(words: string, catalog: Catalog): Promise<Command | undefined> {
  const phrase = words.toLowerCase();
  const command = await namedIn(phrase, catalog);
  // "Do not disturb" is a scene, too, and "Morning light" no time.
  const { name = "" } =
    command?.kind === "scene" ? command.scene : command?.kind === "device" ? command.device : {};
  const rest = phrase.replace(name.toLowerCase(), "");
  const { isNoCommand, isForLater } = VoiceIntent.of(rest);
  if (isNoCommand) return { kind: "none", isForLater };
  // "Turn on the cut off valve": the "off" is the valve's. What is left of "turn off valve" says nothing.
  const isOn = VoiceIntent.of(rest.replace(/\bturn\b/, "")).wantsOn;
  return command?.kind === "device" && isOn ? { ...command, on: true } : command;
}

async function namedIn(phrase: string, catalog: Catalog): Promise<Command | undefined> {
  const { wantsOn, wantsOff, wantsAll, wantsScene } = VoiceIntent.of(phrase);
  const switches = wantsOn || wantsOff;
  const said = plainWords(phrase);
  if (wantsAll && switches) {
    // The "All purpose lamp" is one.
    const one = bestOf(await catalog.devices(), phrase);
    const rest = one && said.replace(plainWords(one.name), "");
    if (!rest || VoiceIntent.of(rest).wantsAll) return { kind: "all", on: wantsOn };
  }

  /** By its whole name; where no word says what to do, by nothing else. */
  const isNamed = ({ name }: { readonly name: string }) =>
    wantsScene ? ` ${said} `.includes(` ${plainWords(name)} `) : said === plainWords(name);
  if (wantsScene || !switches) {
    const named = (await catalog.scenes()).filter(isNamed);
    const [scene] = named.toSorted((one, other) => other.name.length - one.name.length);
    if (scene) return { kind: "scene", scene };
  }
  const devices = await catalog.devices();
  const device = bestOf(switches ? devices : devices.filter(isNamed), phrase);
  return device && { kind: "device", device, on: !wantsOff };
}
