import { isObject, type JsonObject } from "@kestrin/client";
import * as read from "@/utils/read";

const ways = ["auto", "app", "own", "standard"] as const;

export type DashboardOpensAs = (typeof ways)[number];

/** @public What one person chose for one dashboard. Nobody else sees it. */
export interface DashboardCustomization {
  readonly name: string | undefined;
  readonly opensAs: DashboardOpensAs;
  /** The cover: a preset icon on a colour, or else `image`. */
  readonly icon: string | undefined;
  readonly color: string | undefined;
  /** A network address, a data URL, or the path of a file on the phone that chose it. */
  readonly image: string | undefined;
  readonly tags: readonly string[];
  readonly pinned: boolean;
  readonly lastOpened: number | undefined;
}

/** The entries by dashboard id as they are stored, with all that the app doesn't know. */
export type StoredChoices = JsonObject;

export type Change = (before: DashboardCustomization) => Partial<DashboardCustomization>;

const isDefault = (key: string, value: unknown) =>
  value === undefined ||
  (key === "opensAs" && value === "auto") ||
  (key === "pinned" && value === false) ||
  (key === "tags" && read.list(value).length === 0);

const choiceIn = (choices: StoredChoices, id: string): DashboardCustomization => {
  const entry = read.object(choices[id]);
  return {
    name: read.trimmed(entry["name"]),
    opensAs: read.oneOf(entry["opensAs"], ways) ?? "auto",
    icon: read.text(entry["icon"]),
    color: read.text(entry["color"])?.match(/^#[\da-f]{6}$/i)?.[0],
    image: read.text(entry["image"]),
    tags: [...new Set(read.texts(entry["tags"]))],
    pinned: entry["pinned"] === true,
    lastOpened: read.whole(entry["lastOpened"]),
  };
};

/** @public */
export const DashboardCustomization = {
  /** The defaults where there is no entry. */
  of: choiceIn,

  /** Undefined if nothing was chosen for the dashboard. */
  find(this: void, choices: StoredChoices, id: string): DashboardCustomization | undefined {
    const choice = choiceIn(choices, id);
    return Object.entries(choice).every(([key, value]) => isDefault(key, value)) ? undefined : choice;
  },

  /** Changes only the members that `change` returns, and removes an entry that has only defaults left. */
  changed(this: void, choices: StoredChoices, id: string, change: Change): StoredChoices {
    const { [id]: before, ...others } = choices;
    const entry = { ...(isObject(before) && before), ...change(choiceIn(choices, id)) };
    const kept = Object.entries(entry).filter(([key, value]) => !isDefault(key, value));
    return kept.length > 0 ? { ...others, [id]: Object.fromEntries(kept) } : others;
  },
};
