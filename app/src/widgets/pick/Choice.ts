import type { ReactNode } from "react";
import type { Load } from "@/core/data/Load";
import type { More } from "@/core/data/usePages";

/** Anything with an id and a name can be picked. */
export interface Choice {
  readonly id: string;
  readonly name: string;
  /** Under the name, and included in a search. */
  readonly detail?: string | undefined;
  readonly disabled?: boolean | undefined;
}

/** The choices and their look. */
export interface Offer<T extends Choice> {
  title: string;
  /** A complete list, or the result of `useLoad` or `usePages`. */
  choices: readonly T[] | Load<readonly T[]> | (Load<readonly T[]> & More);
  /** If given, the server searches: `choices` are then its results. */
  onSearch?: ((text: string) => void) | undefined;
  searchLabel?: string | undefined;
  /** In place of the choice's own `detail`. Make it outside the view. */
  detailOf?: ((choice: T) => string | undefined) | undefined;
  /** At the start of a row: an icon chip, an avatar. */
  leading?: ((choice: T) => ReactNode) | undefined;
  /** Near the end of a row: a status pill. */
  trailing?: ((choice: T) => ReactNode) | undefined;
  /** Shown if there are no choices. */
  emptyTitle?: string | undefined;
  /** What people can do about that. */
  emptyMessage?: string | undefined;
  /** What could not be loaded. */
  failedTitle?: string | undefined;
}
