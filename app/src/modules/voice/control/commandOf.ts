import type { Scene } from "@/modules/scenes/Scene";
import { searchable } from "@/utils/searchable";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { isPlainRequest, kindIn, plainWords, VoiceIntent } from "../voiceWords";

export type NamedScene = Pick<Scene, "id" | "name" | "actions">;

/** What can be named. Each list is loaded only if the phrase needs it, so the other one may fail. */
export interface Catalog {
  readonly devices: () => Promise<readonly DeviceLite[]>;
  readonly scenes: () => Promise<readonly NamedScene[]>;
}

export type Command =
  | { readonly kind: "none"; readonly isForLater: boolean }
  | {
      readonly kind: "all";
      readonly on: boolean;
      /** All devices of a kind. Undefined for everything. */
      readonly devices: readonly DeviceLite[] | undefined;
    }
  | (Sure & { readonly kind: "device"; readonly on: boolean; readonly device: DeviceLite })
  | (Sure & { readonly kind: "scene"; readonly scene: NamedScene });

/** False if people may have named something else, or said more than was understood. */
interface Sure {
  readonly isSure: boolean;
}

/** These are in names as in any sentence: "turn on the fan" doesn't mean the "Van in the workshop". */
const fillers = ["the", "and", "for"];

/** How many words of the name are in the phrase. Words under three letters would match everywhere. */
const score = (name: string, phrase: string) =>
  searchable(name)
    .split(/\s+/)
    .filter((part) => part.length >= 3 && !fillers.includes(part) && phrase.includes(part)).length;

/** Both arguments are plain words. */
const holds = (phrase: string, words: string) => ` ${phrase} `.includes(` ${words} `);

const numbersIn = (words: readonly string[]) => words.filter((word) => /^\d+$/.test(word));

/**
 * The device that the phrase names best. "Pump 3" is neither "Pump 1" nor "Pump 2", and "fan" is the "Fan", not the
 * "Office fan".
 */
function bestOf(devices: readonly DeviceLite[], phrase: string) {
  const said = plainWords(phrase);
  const numbers = numbersIn(said.split(" "));
  let best: { device: DeviceLite; points: number; isAlone: boolean } | undefined;
  for (const device of devices) {
    const name = plainWords(device.name);
    const words = name.split(" ");
    const own = numbersIn(words);
    if (numbers.length > 0 && own.length > 0 && !own.some((number) => numbers.includes(number))) continue;
    const parts = Math.max(score(device.name, phrase), score(device.code ?? "", phrase));
    // Short words, such as a number, only decide between devices that match equally.
    const alike = words.filter((word) => holds(said, word)).length / 100;
    const points = parts && parts + alike + (holds(said, name) ? 0.5 : 0);
    if (points > (best?.points ?? 0)) best = { device, points, isAlone: true };
    else if (best && points === best.points) best.isAlone = false;
  }
  return best;
}

/** Whether a name contains all these words, in the singular or the plural. */
const isOfKind = ({ name }: DeviceLite, kind: readonly string[]) => {
  const stems = plainWords(name)
    .split(" ")
    .filter((word) => word.length > 1)
    .map((word) => word.slice(0, Math.max(3, word.length - 1)));
  return kind.every((word) => stems.some((stem) => word.startsWith(stem)));
};

/** Undefined when the words name nothing. */
export async function commandOf(words: string, catalog: Catalog): Promise<Command | undefined> {
  const phrase = searchable(words);
  const command = await namedIn(phrase, catalog);
  // Judged without the name, because "Do not disturb" is also a scene, and "Morning light" no time.
  const { name = "", code = "" }: Partial<DeviceLite> =
    command?.kind === "scene" ? command.scene : command?.kind === "device" ? command.device : {};
  const rest = phrase.replace(searchable(name), "");
  const { isNoCommand, isForLater } = VoiceIntent.of(rest);
  if (isNoCommand) return { kind: "none", isForLater };
  if (!command) return likeIn(phrase, await catalog.scenes());
  if (command.kind === "all") return command;
  const isSure = command.isSure && isPlainRequest(phrase, `${name} ${code}`);
  // "Turn on the cut off valve": the "off" belongs to the name. "Turn" alone isn't "on": it is also left of "turn off
  // valve".
  const isOn = VoiceIntent.of(rest.replace(/\bturn\b/, "")).wantsOn;
  return command.kind === "device" && isOn ? { ...command, isSure, on: true } : { ...command, isSure };
}

/** "Movie" may mean "Movie night", and "start shift" the "Start of shift". "Turn on movie" is no way to run a scene. */
const likeIn = (phrase: string, scenes: readonly NamedScene[]): Command | undefined => {
  const shortestFirst = scenes.toSorted((one, other) => one.name.length - other.name.length);
  const scene = shortestFirst.find(({ name }) => {
    const own = plainWords(name).split(" ");
    const others = plainWords(phrase)
      .split(" ")
      .filter((word) => !own.includes(word));
    const { wantsOn, wantsOff, wantsScene } = VoiceIntent.of(others.join(" "));
    return (wantsScene || !(wantsOn || wantsOff)) && isPlainRequest(phrase, name);
  });
  return scene && { kind: "scene", scene, isSure: false };
};

async function namedIn(
  phrase: string,
  catalog: Catalog,
): Promise<Exclude<Command, { kind: "none" }> | undefined> {
  const { wantsOn, wantsOff, wantsAll, wantsScene } = VoiceIntent.of(phrase);
  const switches = wantsOn || wantsOff;
  const said = plainWords(phrase);
  /** By its whole name. If no word says what to do, the phrase must be nothing but the name. */
  const isNamed = ({ name }: { readonly name: string }) =>
    wantsScene ? holds(said, plainWords(name)) : said === plainWords(name);
  if (wantsScene || !switches) {
    const named = (await catalog.scenes()).filter(isNamed);
    const [scene] = named.toSorted((one, other) => other.name.length - one.name.length);
    if (scene) return { kind: "scene", scene, isSure: true };
  }
  if (wantsAll && switches) {
    // "All" may be part of a name, such as "All purpose lamp".
    const every = await catalog.devices();
    const one = bestOf(every, phrase)?.device;
    const rest = one && said.replace(plainWords(one.name), "");
    if (!rest || VoiceIntent.of(rest).wantsAll) {
      const kind = kindIn(phrase);
      const devices = kind.length > 0 ? every.filter((device) => isOfKind(device, kind)) : undefined;
      return devices?.length === 0 ? undefined : { kind: "all", on: wantsOn, devices };
    }
  }
  const devices = await catalog.devices();
  const best = bestOf(switches ? devices : devices.filter(isNamed), phrase);
  if (switches && !(best && holds(said, plainWords(best.device.name)))) {
    // "Start movie night" means the scene, not the "Night light". A single matching word isn't enough.
    const scenes = await catalog.scenes().catch(() => []);
    const scene = scenes.find(
      ({ name }) => holds(said, plainWords(name)) && score(name, phrase) > Math.floor(best?.points ?? 1),
    );
    if (scene) return { kind: "scene", scene, isSure: false };
    const kind = kindIn(phrase);
    const alike = kind.some((word) => /[^s]s$/.test(word))
      ? devices.filter((one) => isOfKind(one, kind))
      : [];
    if (alike.length > 1) return { kind: "all", on: wantsOn, devices: alike };
  }
  return best && { kind: "device", device: best.device, on: !wantsOff, isSure: best.isAlone };
}
