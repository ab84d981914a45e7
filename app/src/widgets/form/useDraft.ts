import { isObject } from "@kestrin/client";
import { useEffect, useState } from "react";
import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { useServices } from "@/core/context/services";
import { perStay } from "@/utils/services/account/perStay";
import { StoredDraft } from "@/utils/services/storage/StoredDraft";
import type { Unfinished } from "@/utils/services/storage/Unfinished";

interface Draft {
  /** Undefined where nothing is unsaved. */
  readonly typed?: unknown;
  /** By an earlier visit. */
  readonly isLeft?: boolean;
  readonly isSaving?: boolean;
}

const none: Draft = {};

const secretName = '(pass|[^"]*(passw|passphrase|secret|token|psk)[^"]*)';
const isSecret = new RegExp(`^${secretName}$`, "i");
const isJsonWithSecret = new RegExp(`"${secretName}"\\s*:`, "i");

/** Settings hold passwords, under names that tell it. */
const withoutSecretFields = (value: unknown): unknown => {
  if (typeof value === "string" && isJsonWithSecret.test(value)) return "";
  if (Array.isArray(value)) return value.map(withoutSecretFields);
  if (!isObject(value)) return value;
  const open = Object.entries(value).filter(([name]) => !isSecret.test(name));
  return Object.fromEntries(open.map(([name, held]) => [name, withoutSecretFields(held)]));
};

/**
 * What is typed and not saved yet: in memory while its form is open or saves, and on the phone for the next opening, where
 * something has cut it short.
 */
class Drafts {
  readonly state = createStore<Readonly<Record<string, Draft>>>(() => ({}));
  readonly #unfinished: Unfinished;
  /** Of each view that shows it: a sheet on its way out stands while the same one opens anew. */
  readonly #open: string[] = [];
  readonly #stored = new Map<string, StoredDraft>();

  constructor(unfinished: Unfinished) {
    this.#unfinished = unfinished;
  }

  of(about: string): Draft {
    return this.state.getState()[about] ?? none;
  }

  #set(about: string, change: Draft) {
    this.state.setState({ [about]: { ...this.of(about), ...change } });
  }

  /** Brings back what was cut short. To be called as the form closes is what it gives. */
  open(about: string, isKept: boolean) {
    this.#open.push(about);
    if (isKept && !this.#stored.has(about)) void this.#recall(about);
    return () => {
      this.#open.splice(this.#open.indexOf(about), 1);
      if (this.#open.includes(about)) return;
      this.#set(about, { isLeft: true });
      this.#closeUnused(about);
    };
  }

  async #recall(about: string) {
    const stored = new StoredDraft(this.#unfinished, `draft ${about}`);
    this.#stored.set(about, stored);
    const typed = await stored.left().catch(console.error);
    // Who was faster has typed something newer.
    const isFirst = this.#stored.get(about) === stored && !(about in this.state.getState());
    if (typed !== undefined && isFirst) this.#set(about, { typed, isLeft: true });
  }

  change(about: string, typed: unknown) {
    this.#set(about, { typed, isLeft: false });
    const stored = this.#stored.get(about);
    if (typed === undefined) stored?.drop();
    else stored?.keep(withoutSecretFields(typed));
  }

  /** Whoever leaves and comes back while it is on its way finds it so. */
  async during<T>(about: string, save: () => Promise<T>): Promise<T> {
    this.#set(about, { isSaving: true });
    try {
      return await save();
    } finally {
      this.#set(about, { isSaving: false });
      // What was changed meanwhile may be saved next, though its view has gone.
      setTimeout(() => this.#closeUnused(about));
    }
  }

  #closeUnused(about: string) {
    if (this.#open.includes(about) || this.of(about).isSaving) return;
    this.#stored.get(about)?.close();
    this.#stored.delete(about);
    const others = Object.entries(this.state.getState()).filter(([other]) => other !== about);
    this.state.setState(Object.fromEntries(others), true);
  }
}

const draftsOf = perStay(({ unfinished }: { readonly unfinished: Unfinished }) => new Drafts(unfinished));

/** `isKept` is for whatever may lie on the phone until the next opening. */
export const useDraft = <T>(about: string, isKept: boolean) => {
  const services = useServices();
  const [canKeep] = useState(() => isFullyAuthenticated(services.login.state.getState()));
  const here = draftsOf(services);
  const [drafts, follow] = useState(here);
  // Who is typing as their session ends types on until the page is gone.
  if (drafts !== here && (!canKeep || services.client.getAuthUser())) follow(here);
  useEffect(() => drafts.open(about, isKept && canKeep), [drafts, about, isKept, canKeep]);
  const newest = () => drafts.of(about) as Draft & { readonly typed?: T };
  useStore(drafts.state, newest);
  return {
    newest,
    change: (typed: T | undefined) => drafts.change(about, typed),
    during: <Result>(save: () => Promise<Result>) => drafts.during(about, save),
  };
};
