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
const createDraft = <T>() => {
  const state = createStore<State<T>>(() => ({}));
  const { getState: now, getInitialState: nothing, setState } = state;
  let stored: StoredDraft | undefined;
  /** A sheet can open again while the old one is still closing. */
  let views = 0;

  const recall = async (from: StoredDraft) => {
    stored = from;
    const typed = await from.left().catch(console.error);
    // People may have typed something newer before this was read.
    if (typed !== undefined && stored === from && now() === nothing())
      setState({ typed: typed as T, isLeft: true });
  };
  const closeUnused = () => {
    if (views > 0 || now().isSaving) return;
    stored?.close();
    stored = undefined;
    setState(nothing(), true);
  };

  return {
    state,
    now,
    isOpen: () => views > 0,
    /** Restores interrupted input, if it may be stored. Call the returned function when the form closes. */
    open(store: (() => StoredDraft) | undefined) {
      views++;
      if (store && !stored) void recall(store());
      return () => {
        views--;
        if (views === 0) setState({ isLeft: true });
        closeUnused();
      };
    },
    change(typed: T | undefined) {
      // What people come back to during a save is still from their earlier visit.
      const isLeft = now().isSaving === true && now().isLeft === true;
      setState({ typed, isLeft, problem: undefined });
      if (typed === undefined) stored?.drop();
      else stored?.keep(withoutSecretFields(typed));
    },
    /** Undefined once that is over. */
    tell: (problem: string | undefined) => setState({ problem }),
    /** People who leave and come back during the save still see it under way. */
    async during<Answer>(save: () => Promise<Answer>): Promise<Answer> {
      setState({ isSaving: true });
      try {
        return await save();
      } finally {
        setState({ isSaving: false });
        // Changes made during the save may be saved next, even if the view has closed.
        setTimeout(closeUnused);
      }
    },
  };
};

type Draft<T> = ReturnType<typeof createDraft<T>>;

const draftsOf = perStay(() => new Map<string, Draft<unknown>>());

/** `isKept` allows the draft to be stored on the phone until the next visit. */
export const useDraft = <T>(about: string, isKept: boolean) => {
  const services = useServices();
  const [canKeep] = useState(() => isFullyAuthenticated(services.login.state.getState()));
  const here = draftsOf(services);
  const [drafts, follow] = useState(here);
  // People who are typing as a session ends keep their draft until the page closes, be it that of the sign-in.
  if (drafts !== here && canKeep && services.client.getAuthUser()) follow(here);
  const draft = (drafts.get(about) ?? drafts.set(about, createDraft()).get(about)) as Draft<T>;
  const { unfinished } = services;
  useEffect(
    () => draft.open(isKept && canKeep ? () => new StoredDraft(unfinished, `draft ${about}`) : undefined),
    [draft, isKept, canKeep, unfinished, about],
  );
  useStore(draft.state);
  return draft;
};
