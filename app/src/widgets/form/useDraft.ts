import { isObject } from "@kestrin/client";
import { useEffect, useState } from "react";
import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { useServices } from "@/core/context/services";
import { perStay } from "@/utils/services/account/perStay";
import { StoredDraft } from "@/utils/services/storage/StoredDraft";
import type { Unfinished } from "@/utils/services/storage/Unfinished";

type Typed = Readonly<Record<string, unknown>>;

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

/** A form of which nothing may be kept has such a name. */
const isAllSecret = (about: string) => /^(form \[")?secret/.test(about);

class Drafts {
  readonly typed = createStore<Typed>(() => ({}));
  readonly #unfinished: Unfinished;
  /** Each by itself: in a browser, another window has drafts of its own. */
  readonly #kept = new Map<string, StoredDraft>();

  constructor(unfinished: Unfinished) {
    this.#unfinished = unfinished;
  }

  /** Brings back what the phone has ended the app over. Of secrets there is nothing. */
  recall(about: string) {
    if (isAllSecret(about)) return undefined;
    const known = this.#kept.get(about);
    if (known) return known;
    const work = new StoredDraft(this.#unfinished, `draft ${about}`);
    this.#kept.set(about, work);
    void this.#recall(about, work);
    return work;
  }

  async #recall(about: string, work: StoredDraft) {
    const left = await work.left().catch(console.error);
    // Who was faster has typed something newer.
    if (left !== undefined && !(about in this.typed.getState())) this.typed.setState({ [about]: left });
  }

  change<T>(about: string, change: (typed: T | undefined) => T | undefined, isKept: boolean) {
    const typed = change(this.typed.getState()[about] as T | undefined);
    this.typed.setState({ [about]: typed });
    const work = isKept ? this.recall(about) : undefined;
    if (typed === undefined) work?.drop();
    else work?.keep(withoutSecretFields(typed));
  }

  forgetSecrets(about: string) {
    const open = isAllSecret(about) ? () => undefined : withoutSecretFields;
    // What isn't there may still be recalled.
    this.typed.setState((typed) => (about in typed ? { [about]: open(typed[about]) } : typed));
  }
}

const draftsOf = perStay(({ unfinished }: { readonly unfinished: Unfinished }) => new Drafts(unfinished));

/**
 * What is typed but not sent yet, by what it is about. It waits while its view is closed and when the phone ends the
 * app, until it is sent or people sign out. Undefined where there is none.
 */
export const useDraft = <T>(about: string) => {
  const services = useServices();
  const [isKept] = useState(() => isFullyAuthenticated(services.login.state.getState()));
  const here = draftsOf(services);
  const [drafts, follow] = useState(here);
  // Who is typing as their session ends types on until the page is gone.
  if (drafts !== here && (!isKept || services.client.getAuthUser())) follow(here);
  useEffect(() => {
    if (isKept) drafts.recall(about);
    // A password that was typed goes with its page.
    return () => drafts.forgetSecrets(about);
  }, [drafts, about, isKept]);
  const change = (change: (typed: T | undefined) => T | undefined) => drafts.change(about, change, isKept);
  const newest = () => drafts.typed.getState()[about] as T | undefined;
  return [useStore(drafts.typed, newest), change, newest] as const;
};
