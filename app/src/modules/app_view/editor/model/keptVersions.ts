import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

const mostVersions = 15;
const mostCharacters = 262_144;
const longestKeptPicture = "data:".length + 2047;

/** What stands in a kept version where the design has a picture. */
const assetMark = "__asset__";

/** When the stored design was saved. A save names it, so that the backend can tell who else has saved since. */
export const appSavedVersion = (configuration: JsonObject): number =>
  read.whole(read.object(read.list(configuration["kestrinRevisions"])[0])["ts"]) ?? 0;

// Not by a pattern over the JSON text: that would end at a quote inside the picture, and leave the text unreadable.
const withoutPictures = (_key: string, value: unknown) =>
  typeof value === "string" && value.length > longestKeptPicture && value.startsWith("data:")
    ? assetMark
    : value;

/** The design as the newest version, and as many of the previous ones as there is room for. */
export const appKeptVersions = (design: JsonObject, previous: unknown, now: number): JsonObject[] => {
  const cfg = JSON.stringify(design, withoutPictures);
  const kept: JsonObject[] = [{ ts: now, cfg }];
  let characters = cfg.length;
  for (const version of read.objects(previous)) {
    characters += read.text(version["cfg"])?.length ?? 0;
    if (characters > mostCharacters || kept.length === mostVersions) break;
    kept.push(version);
  }
  return kept;
};
