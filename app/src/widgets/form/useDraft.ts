import { useEffect, useState } from "react";
import { useStore } from "zustand";
import { createStore } from "zustand/vanilla";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { useServices } from "@/core/context/services";
import { perStay } from "@/utils/services/account/perStay";
import { withoutSecretFields } from "@/utils/secretFields";
import { StoredDraft } from "@/utils/services/storage/StoredDraft";

interface State<T> {
  /** Undefined where nothing is unsaved. */
  readonly typed?: T | undefined;
  /** It is from an earlier visit. */
  readonly isLeft?: boolean;
  readonly isSaving?: boolean;
  /** What kept it from being saved. */
  readonly problem?: string | undefined;
}

/** Unsaved input: in memory while its form is open or saves, and on the phone for the next visit, if that is cut short. */
class Draft<T> {
  readonly state = createStore<State<T>>(() => ({}));
  #stored: StoredDraft | undefined;
  /** A sheet can open again while the old one is still closing. */
  #views = 0;

  get now() {
    return this.state.getState();
  }

  get isOpen() {
    return this.#views > 0;
  }

  /** Restores interrupted input, if it may be stored. Call the returned function when the form closes. */
  open(store: (() => StoredDraft) | undefined) {
    this.#views++;
    if (store && !this.#stored) void this.#recall((this.#stored = store()));
    return () => {
      this.#views--;
      if (!this.isOpen) this.state.setState({ isLeft: true });
      this.#closeUnused();
    };
  }

  async #recall(stored: StoredDraft) {
    const typed = await stored.left().catch(console.error);
    // People may have typed something newer before this was read.
    const isFirst = this.#stored === stored && this.now === this.state.getInitialState();
    if (typed !== undefined && isFirst) this.state.setState({ typed: typed as T, isLeft: true });
  }

  change(typed: T | undefined) {
    this.state.setState({ typed, isLeft: false });
    if (typed === undefined) this.#stored?.drop();
    else this.#stored?.keep(withoutSecretFields(typed));
  }

  /** Undefined once that is over. */
  tell(problem: string | undefined) {
    this.state.setState({ problem });
  }

  /** People who leave and come back during the save still see it under way. */
  async during<Answer>(save: () => Promise<Answer>): Promise<Answer> {
    this.state.setState({ isSaving: true });
    try {
      return await save();
    } finally {
      this.state.setState({ isSaving: false });
      // Changes made during the save may be saved next, even if the view has closed.
      setTimeout(() => this.#closeUnused());
    }
  }

  #closeUnused() {
    if (this.isOpen || this.now.isSaving) return;
    this.#stored?.close();
    this.#stored = undefined;
    this.state.setState(this.state.getInitialState(), true);
  }
}

const draftsOf = perStay(() => new Map<string, Draft<unknown>>());

/** `isKept` allows the draft to be stored on the phone until the next visit. */
export const useDraft = <T>(about: string, isKept: boolean) => {
  const services = useServices();
  const [canKeep] = useState(() => isFullyAuthenticated(services.login.state.getState()));
  const here = draftsOf(services);
  const [drafts, follow] = useState(here);
  // People who are typing as a session ends keep their draft until the page closes, be it that of the sign-in.
  if (drafts !== here && canKeep && services.client.getAuthUser()) follow(here);
  const draft = (drafts.get(about) ?? drafts.set(about, new Draft()).get(about)) as Draft<T>;
  const { unfinished } = services;
  useEffect(
    () => draft.open(isKept && canKeep ? () => new StoredDraft(unfinished, `draft ${about}`) : undefined),
    [draft, isKept, canKeep, unfinished, about],
  );
  useStore(draft.state);
  return draft;
};
