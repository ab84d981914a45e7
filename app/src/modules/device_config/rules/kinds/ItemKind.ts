import type { JsonObject } from "@kestrin/client";
import type { Icon, Option } from "@/config/themes";

/** Keys of the device's sources. */
export interface Channels {
  readonly count: string;
  readonly names?: string;
  /** The key that tells whether the device has the kind at all, if that isn't the count. */
  readonly offeredBy?: string;
}

/** A field of an item: a choice where it has options, else a number. */
export interface ItemField {
  readonly key: string;
  readonly label: string;
  readonly options?: readonly Option<number>[];
  readonly decimal?: boolean;
  readonly when?: (item: JsonObject) => boolean;
  /** The words for a number in the item's sentence, if they aren't just the number; false for none. */
  readonly says?: (value: number) => string | false;
}

/** A kind of condition or of action. */
export interface ItemKind {
  readonly code: number;
  readonly label: string;
  readonly icon: Icon;
  /** What a channel without a name is called before its number, where that isn't the label. */
  readonly noun?: string;
  readonly channels?: Channels;
  readonly fields: readonly ItemField[];
  /** It has weekdays, and its fields are a time of day. */
  readonly isSchedule?: boolean;
  /** What a new one holds, besides its type. */
  readonly startsAs: JsonObject;
}

export const optionsOf = (
  ...entries: readonly (readonly [code: number, label: string])[]
): Option<number>[] => entries.map(([value, label]) => ({ value, label }));
