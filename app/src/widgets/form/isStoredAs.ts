import { isObject } from "@kestrin/client";
import { alike } from "@/utils/sameJson";

/** Only one side has an entry's id, or its row on the screen; and only what was read tells how it is stored. */
const told = (entry: unknown, by: unknown) =>
  isObject(entry) && isObject(by)
    ? Object.fromEntries(Object.entries(entry).filter(([name]) => name !== "row" && name in by))
    : entry;

/** An empty value is often stored as null, and the id may exist only on the server. */
const bare = (value: unknown, by: unknown) =>
  isObject(value) && isObject(by)
    ? Object.fromEntries(
        Object.entries(value).filter(
          ([name, member]) => member !== null && (name !== "id" || (member && by[name])),
        ),
      )
    : value;

/** Whether that is how it is stored: a text or a phone number may have lost its blanks. */
export const isStoredAs = (sent: unknown, now: unknown): boolean => {
  if (typeof sent === "string" && typeof now === "string")
    return sent.replaceAll(/\s/g, "") === now.replaceAll(/\s/g, "");
  if (Array.isArray(sent))
    return alike(sent, now, (entry, stored) => isStoredAs(told(entry, stored), told(stored, entry)));
  return sent === now || alike(bare(sent, now), bare(now, sent), isStoredAs);
};
