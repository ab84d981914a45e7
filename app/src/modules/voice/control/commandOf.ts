import type { Scene } from "@/modules/scenes/Scene";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import { VoiceIntent } from "../voiceWords";

export type NamedScene = Pick<Scene, "id" | "name" | "deviceIds">;

/** What can be named. A list is asked for only when the phrase needs it, so the other one may fail. */
export interface Catalog {
  readonly devices: () => Promise<readonly DeviceLite[]>;
  readonly scenes: () => Promise<readonly NamedScene[]>;
}

export type Command =
  | { readonly kind: "forbidden" }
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

/** The first of those that the phrase names best. */
function bestOf<T extends Pick<DeviceLite, "name" | "code">>(things: readonly T[], phrase: string) {
  let best: { thing: T; points: number } | undefined;
  for (const thing of things) {
    const points = Math.max(score(thing.name, phrase), score(thing.code ?? "", phrase));
    if (points > (best?.points ?? 0)) best = { thing, points };
  }
  return best;
}

/** Undefined when the words name nothing. */
export async function commandOf(words: string, catalog: Catalog): Promise<Command | undefined> {
  const phrase = words.toLowerCase();
  const command = await namedIn(phrase, catalog);
  // "Do not disturb" is a scene, too.
  const name = command?.kind === "scene" ? command.scene.name : "";
  const isForbidden = VoiceIntent.of(phrase.replace(name.toLowerCase(), "")).forbids;
  return command && isForbidden ? { kind: "forbidden" } : command;
}

async function namedIn(phrase: string, catalog: Catalog): Promise<Command | undefined> {
  const { wantsOn, wantsOff, wantsAll, wantsScene } = VoiceIntent.of(phrase);
  const switches = wantsOn || wantsOff;
  if (wantsAll && switches) return { kind: "all", on: wantsOn };

  const scene = wantsScene || !switches ? bestOf(await catalog.scenes(), phrase) : undefined;
  if (scene && wantsScene) return { kind: "scene", scene: scene.thing };
  const device = bestOf(await catalog.devices(), phrase);
  if (scene && scene.points >= (device?.points ?? 0)) return { kind: "scene", scene: scene.thing };
  return device && { kind: "device", device: device.thing, on: !wantsOff };
}
