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
  /** It is from an earlier visit. */
  readonly isLeft?: boolean;
  readonly isSaving?: boolean;
}

const none: Draft = {};

const secretName = '(pass|[^"]*(passw|passphrase|secret|token|psk)[^"]*)';
const isSecret = new RegExp(`^${secretName}$`, "i");
const isJsonWithSecret = new RegExp(`"${secretName}"\\s*:`, "i");

/** Settings contain passwords, in fields whose names say so. */
const withoutSecretFields = (value: unknown): unknown => {
  if (typeof value === "string" && isJsonWithSecret.test(value)) return "";
  if (Array.isArray(value)) return value.map(withoutSecretFields);
  if (!isObject(value)) return value;
  const open = Object.entries(value).filter(([name]) => !isSecret.test(name));
  return Object.fromEntries(open.map(([name, held]) => [name, withoutSecretFields(held)]));
};

/**
 * Unsaved input: in memory while its form is open or saves, and on the phone for the next visit, if something
 * interrupts it.
 */
class Drafts {
  readonly state = createStore<Readonly<Record<string, Draft>>>(() => ({}));
  readonly #unfinished: Unfinished;
  /** One entry for each view: a sheet can open again while the old one is still closing. */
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

  /** Restores interrupted input. Call the returned function when the form closes. */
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
    // People may have typed something newer before this was read.
    const isFirst = this.#stored.get(about) === stored && !(about in this.state.getState());
    if (typed !== undefined && isFirst) this.#set(about, { typed, isLeft: true });
  }

  change(about: string, typed: unknown) {
    this.#set(about, { typed, isLeft: false });
    const stored = this.#stored.get(about);
    if (typed === undefined) stored?.drop();
    else stored?.keep(withoutSecretFields(typed));
  }

  /** People who leave and come back during the save still see it under way. */
  async during<T>(about: string, save: () => Promise<T>): Promise<T> {
    this.#set(about, { isSaving: true });
    try {
      return await save();
    } finally {
      this.#set(about, { isSaving: false });
      // Changes made during the save may be saved next, even if the view has closed.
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

/** `isKept` allows the draft to be stored on the phone until the next visit. */
export const useDraft = <T>(about: string, isKept: boolean) => {
  const services = useServices();
  const [canKeep] = useState(() => isFullyAuthenticated(services.login.state.getState()));
  const here = draftsOf(services);
  const [drafts, follow] = useState(here);
  // People who are typing as a session ends keep their draft until the page closes, be it that of the sign-in.
  if (drafts !== here && canKeep && services.client.getAuthUser()) follow(here);
  useEffect(() => drafts.open(about, isKept && canKeep), [drafts, about, isKept, canKeep]);
  const newest = () => drafts.of(about) as Draft & { readonly typed?: T };
  useStore(drafts.state, newest);
  return {
    newest,
    change: (typed: T | undefined) => drafts.change(about, typed),
    during: <Result>(save: () => Promise<Result>) => drafts.during(about, save),
  };
};
