import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import { useServices, type Services } from "@/core/context/services";
import { perStay } from "@/utils/services/account/perStay";
import type { Layout } from "./panel/layout";

interface Memory {
  /** Set while people edit: the order that they began with, since the default one follows who is online. */
  readonly editedFrom: readonly string[] | undefined;
  /** What they have arranged in this run. It holds also where it could not be stored. */
  readonly changed: Partial<Layout>;
  /** The first day of the month that people have turned the calendar to. */
  readonly calMonth: number | undefined;
}

const fresh: Memory = { editedFrom: undefined, changed: {}, calMonth: undefined };

const memory = perStay(() => createStore(() => fresh));

export const endEditing = (services: Services) => memory(services).setState({ editedFrom: undefined });

/** As it is for whoever comes next. */
export const resetPanel = (services: Services) =>
  memory(services).setState({ editedFrom: undefined, calMonth: undefined });

/** What the panel still knows when people come back from another tab. */
export const usePanelMemory = <T>(select: (memory: Memory) => T) => {
  const store = memory(useServices());
  return [useStore(store, select), store.setState] as const;
};
