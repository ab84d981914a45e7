import { isObject } from "@kestrin/client";
import { useEffect } from "react";
import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import { useServices } from "@/core/context/services";
import { madeOnDemand } from "@/utils/services/account/madeOnDemand";
import { KeptWork } from "@/utils/services/storage/KeptWork";
import type { Unfinished } from "@/utils/services/storage/Unfinished";

type Typed = Readonly<Record<string, unknown>>;

class Drafts {
  readonly typed = createStore<Typed>(() => ({}));
  readonly #kept: KeptWork;
  #recalled: Promise<void> | undefined;

  constructor({ unfinished }: { readonly unfinished: Unfinished }) {
    this.#kept = new KeptWork(unfinished, "drafts");
    this.#kept.watch();
  }

  /** Brings back what the phone has ended the app over. Who was faster has typed something newer. */
  recall(): Promise<void> {
    if (this.#recalled) return this.#recalled;
    const recalled = this.#kept.left().then((left) => {
      if (this.#recalled === recalled && isObject(left))
        this.typed.setState((typed) => ({ ...left, ...typed }), true);
    }, console.error);
    return (this.#recalled = recalled);
  }

  change<T>(about: string, change: (typed: T | undefined) => T | undefined) {
    this.typed.setState((typed) => ({ [about]: change(typed[about] as T | undefined) }));
    const recalled = this.recall();
    void recalled.then(() => {
      const typed = this.typed.getState();
      // The account may have left in the meantime.
      if (this.#recalled !== recalled) return;
      if (Object.values(typed).some((value) => value !== undefined)) this.#kept.keep(typed);
      else this.#kept.drop();
    });
  }

  /** Of this run only: what is kept waits for the same account, and goes when it signs out. */
  clear() {
    this.#kept.pause();
    this.#recalled = undefined;
    this.typed.setState({}, true);
  }
}

const draftsOf = madeOnDemand((services: { readonly unfinished: Unfinished }) => new Drafts(services));

/**
 * What is typed but not sent yet, by what it is about. It waits while its view is closed and when the phone ends the
 * app, until it is sent or people sign out. Undefined where there is none.
 */
export const useDraft = <T>(about: string) => {
  const drafts = draftsOf(useServices());
  useEffect(() => void drafts.recall(), [drafts]);
  return [
    useStore(drafts.typed, (typed) => typed[about] as T | undefined),
    (change: (typed: T | undefined) => T | undefined) => drafts.change(about, change),
  ] as const;
};
