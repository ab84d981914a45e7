import { isObject } from "@kestrin/client";
import { useEffect, useState } from "react";
import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { useServices } from "@/core/context/services";
import { madeOnDemand } from "@/utils/services/account/madeOnDemand";
import { KeptWork } from "@/utils/services/storage/KeptWork";
import type { Unfinished } from "@/utils/services/storage/Unfinished";

type Typed = Readonly<Record<string, unknown>>;

const isSecret = /passw|passphrase|^pass$|secret|token|psk/i;

/** Settings hold passwords, under names that tell it. A draft of which nothing may be kept has such a name itself. */
const withoutSecretFields = (value: unknown): unknown => {
  if (Array.isArray(value)) return value.map(withoutSecretFields);
  if (!isObject(value)) return value;
  const open = Object.entries(value).filter(([name]) => !isSecret.test(name));
  return Object.fromEntries(open.map(([name, held]) => [name, withoutSecretFields(held)]));
};

class Drafts {
  readonly typed = createStore<Typed>(() => ({}));
  readonly #kept: KeptWork;
  #recalled: Promise<void> | undefined;
  /** Another one after each `clear`: what began before belongs to nobody any more. */
  #account = {};

  constructor({ unfinished }: { readonly unfinished: Unfinished }) {
    this.#kept = new KeptWork(unfinished, "drafts");
    this.#kept.watch();
  }

  /** Brings back what the phone has ended the app over. */
  recall(): Promise<void> {
    return (this.#recalled ??= this.#recall(this.#account));
  }

  async #recall(account: object) {
    const left = await this.#kept.left().catch(console.error);
    // Who was faster has typed something newer.
    if (account === this.#account && isObject(left))
      this.typed.setState((typed) => ({ ...left, ...typed }), true);
  }

  async change<T>(about: string, change: (typed: T | undefined) => T | undefined, isKept: boolean) {
    const account = this.#account;
    this.typed.setState((typed) => ({ [about]: change(typed[about] as T | undefined) }));
    if (!isKept) return;
    await this.recall();
    if (account !== this.#account) return;
    const typed = this.typed.getState();
    if (Object.values(typed).some((value) => value !== undefined))
      this.#kept.keep(withoutSecretFields(typed));
    else this.#kept.drop();
  }

  forgetSecrets(about: string) {
    const open = (typed: Typed) => withoutSecretFields({ [about]: typed[about] }) as Typed;
    // What isn't there may still be recalled.
    this.typed.setState((typed) => (about in typed ? { [about]: open(typed)[about] } : typed));
  }

  /** Of this run only: what is kept waits for the same account, and goes when it signs out. */
  clear() {
    this.#kept.pause();
    this.#recalled = undefined;
    this.#account = {};
    this.typed.setState({}, true);
  }
}

const draftsOf = madeOnDemand((services: { readonly unfinished: Unfinished }) => new Drafts(services));

/**
 * What is typed but not sent yet, by what it is about. It waits while its view is closed and when the phone ends the
 * app, until it is sent or people sign out. Undefined where there is none.
 */
export const useKeptDraft = <T>(about: string) => {
  const services = useServices();
  const drafts = draftsOf(services);
  const isInside = () => isFullyAuthenticated(services.login.state.getState());
  const [beganInside] = useState(isInside);
  useEffect(() => {
    if (beganInside) void drafts.recall();
    // A password that was typed goes with its page.
    return () => drafts.forgetSecrets(about);
  }, [drafts, about, beganInside]);
  const change = (change: (typed: T | undefined) => T | undefined) => {
    // A session that has ended closes its views, too. Whoever comes back goes on.
    const hasEnded = beganInside && !isInside();
    void drafts.change<T>(about, (typed) => change(typed) ?? (hasEnded ? typed : undefined), isInside());
  };
  const newest = () => drafts.typed.getState()[about] as T | undefined;
  return [useStore(drafts.typed, newest), change, newest] as const;
};
