import { searchable } from "@/utils/searchable";
import { DashboardCustomization, type StoredChoices } from "./choices/DashboardCustomization";
import type { ListedDashboard } from "./ListedDashboard";

/** A dashboard as this person knows it. */
export interface Card {
  /** The dashboard's. */
  readonly id: string;
  readonly dashboard: ListedDashboard;
  readonly choice: DashboardCustomization;
  readonly name: string;
}

// Created at first use: the first collator takes as long as rendering the whole shell.
let alphabet: Intl.Collator | undefined;

const byAlphabet = (a: string, b: string) =>
  (alphabet ??= new Intl.Collator(undefined, { numeric: true, sensitivity: "base" })).compare(a, b);

const inOrder = (a: Card, b: Card) =>
  Number(b.choice.pinned) - Number(a.choice.pinned) ||
  (b.choice.lastOpened ?? 0) - (a.choice.lastOpened ?? 0) ||
  byAlphabet(a.name, b.name);

/** Pinned ones first, then what was opened last, then by name. */
export const cardsOf = (dashboards: readonly ListedDashboard[], choices: StoredChoices): Card[] =>
  dashboards
    .map((dashboard) => {
      const choice = DashboardCustomization.of(choices, dashboard.id);
      return { id: dashboard.id, dashboard, choice, name: choice.name ?? dashboard.name };
    })
    .sort(inOrder);

export const tagsOf = (cards: readonly Card[]) =>
  [...new Set(cards.flatMap(({ choice }) => choice.tags))].sort(byAlphabet);

/** Every word is somewhere in its name, its title or its tags. */
export const matches = ({ name, dashboard, choice }: Card, search: string) => {
  const known = searchable([name, dashboard.name, ...choice.tags].join(" "));
  return searchable(search)
    .split(/\s+/)
    .every((word) => known.includes(word));
};
