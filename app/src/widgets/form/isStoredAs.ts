import { isObject } from "@kestrin/client";
import { alike, sameJson } from "@/utils/sameJson";

const bare = (text: string) => text.replaceAll(/\s/g, "");

/**
 * Whether that is how it is stored. A text or a phone number may have lost its blanks, and nothing may be null. Only one
 * side has an id, and in a list also an entry's row on the screen and what only the server tells of it.
 */
export const isStoredAs = (sent: unknown, now: unknown, isEntry = false): boolean => {
  if (typeof sent === "string" && typeof now === "string") return bare(sent) === bare(now);
  if (Array.isArray(sent)) return alike(sent, now, (entry, stored) => isStoredAs(entry, stored, true));
  if (!isObject(sent) || !isObject(now)) return sameJson(sent ?? null, now ?? null);
  return Object.keys({ ...sent, ...now }).every((name) => {
    const isOwn =
      name === "id"
        ? !(sent[name] && now[name])
        : isEntry && (name === "row" || !(name in sent && name in now));
    return isOwn || isStoredAs(sent[name], now[name]);
  });
};
