import type { ReactNode } from "react";
import type { Load } from "@/core/data/Load";
import type { More } from "@/core/data/usePages";

/** Anything with an id and a name can be picked. */
export interface Choice {
  readonly id: string;
  readonly name: string;
  /** Under the name. A search looks here too. */
  readonly detail?: string | undefined;
  readonly disabled?: boolean | undefined;
}

/** What there is to pick from, and how it looks. */
export interface Offer<T extends Choice> {
  title: string;
  /** A list that is at hand, or what `useLoad` or `usePages` gives. */
  choices: readonly T[] | Load<readonly T[]> | (Load<readonly T[]> & More);
  /** Given, the server searches: `choices` are then what it found. */
  onSearch?: ((text: string) => void) | undefined;
  searchLabel?: string | undefined;
  /** In place of the choice's own `detail`. Make it outside the view. */
  detailOf?: ((choice: T) => string | undefined) | undefined;
  /** At the start of a row: an icon chip, an avatar. */
  leading?: ((choice: T) => ReactNode) | undefined;
  /** Near the end of a row: a status pill. */
  trailing?: ((choice: T) => ReactNode) | undefined;
  /** Said when there is nothing to pick from. */
  emptyTitle?: string | undefined;
  /** What to do about that. */
  emptyMessage?: string | undefined;
  /** What could not be loaded. */
  failedTitle?: string | undefined;
}
