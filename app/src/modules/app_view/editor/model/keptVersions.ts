import type { JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";
import { sameJson } from "@/utils/sameJson";
import { designInVersion } from "../sheets/dashboard/designFile";

const mostVersions = 15;
const mostCharacters = 262_144;
const longestKeptPicture = "data:".length + 2047;

/** Stands for a picture in a stored version. */
const assetMark = "__asset__";

/**
 * When the stored design was saved. A save sends this, so that the backend can tell if somebody else has saved since.
 */
export const appSavedVersion = (configuration: JsonObject): number =>
  read.whole(read.object(read.list(configuration["kestrinRevisions"])[0])["ts"]) ?? 0;

// Not by a pattern over the JSON text: that would end at a quote inside the picture, and leave the text unreadable.
const withoutPictures = (_key: string, value: unknown) =>
  typeof value === "string" && value.length > longestKeptPicture && value.startsWith("data:")
    ? assetMark
    : value;

/**
 * The versions to store: the new design, the complete one that it replaces, and as many earlier ones as there is room
 * for. Pictures are dropped first.
 */
export const appKeptVersions = (
  design: JsonObject,
  { kestrin, kestrinRevisions }: JsonObject,
  now: number,
): JsonObject[] => {
  const cfg = JSON.stringify(design, withoutPictures);
  const kept: JsonObject[] = [{ ts: now, cfg }];
  const [last, ...earlier] = read.objects(kestrinRevisions);
  const isWhole = (version: JsonObject) => !kestrin || sameJson(designInVersion(version, design), kestrin);
  if (last) kept.push(isWhole(last) ? last : { ...last, cfg: JSON.stringify(kestrin) });
  let room = mostCharacters - cfg.length - JSON.stringify(kestrin ?? null, withoutPictures).length;
  for (const version of earlier) {
    const whole = read.text(version["cfg"]) ?? "";
    const text = whole.length > room ? JSON.stringify(read.json(whole) ?? null, withoutPictures) : whole;
    room -= text.length;
    if (room < 0 || kept.length === mostVersions) break;
    kept.push({ ...version, cfg: text });
  }
  return kept;
};
