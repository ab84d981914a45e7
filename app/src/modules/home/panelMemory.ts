import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import { useServices, type Services } from "@/core/context/services";
import { perStay } from "@/utils/services/account/perStay";
import type { Layout } from "./panel/layout";

interface Memory {
  /** Set while people edit: the order they started from, because the default order changes with who is online. */
  readonly editedFrom: readonly string[] | undefined;
  /** What people have rearranged since the start of the app. It holds even if it could not be stored. */
  readonly changed: Partial<Layout>;
  /** The first day of the month that people have turned the calendar to. */
  readonly calMonth: number | undefined;
}

const fresh: Memory = { editedFrom: undefined, changed: {}, calMonth: undefined };

const memory = perStay(() => createStore(() => fresh));

export const endEditing = (services: Services) => memory(services).setState({ editedFrom: undefined });

/** Resets the view for the next person. */
export const resetPanel = (services: Services) =>
  memory(services).setState({ editedFrom: undefined, calMonth: undefined });

/** What the panel remembers while people visit other pages. */
export const usePanelMemory = <T>(select: (memory: Memory) => T) => {
  const store = memory(useServices());
  return [useStore(store, select), store.setState] as const;
};
