import { useEffect, useRef } from "react";
import { useInRouterContext } from "react-router";
import { createStore } from "zustand/vanilla";
import type { Question } from "@/config/themes";

/** The question before people leave the page with unsaved changes, or what happens to these without one. */
export type Leaving = Partial<Question> | "drops" | "keeps";

/** What people could lose by leaving the page. */
interface OpenForm {
  readonly isUnsaved: () => boolean;
  readonly leaving?: Leaving | undefined;
  readonly drop?: () => void;
  /** It shows what an earlier visit has left unsaved. */
  readonly isResumed?: boolean;
}

interface Entry extends Pick<OpenForm, "isResumed"> {
  readonly now: () => OpenForm;
}

/** All forms of the page on screen, for `LeaveGuard` and `UnsavedBanner`. */
export const openForms = createStore<readonly Entry[]>(() => []);

/**
 * For a page that closes by itself, as on an idle wall: nobody is asked, and unsaved changes stay for the next visit.
 */
export const letFormsBe = () => openForms.setState([], true);

export const useOpenForm = (form: OpenForm) => {
  // A sheet stands outside the pages, and asks for itself.
  const isOnPage = useInRouterContext();
  const newest = useRef(form);
  useEffect(() => void (newest.current = form));
  const { isResumed = false } = form;
  useEffect(() => {
    if (!isOnPage) return undefined;
    const own = { isResumed, now: () => newest.current };
    openForms.setState((forms) => [...forms, own], true);
    return () => openForms.setState((forms) => forms.filter((other) => other !== own), true);
  }, [isOnPage, isResumed]);
};

/** For a page that is no form. Call the returned function when its changes are saved and it closes at once. */
export const useUnsavedGuard = (unsaved: boolean, leaving?: Partial<Question>, drop?: () => void) => {
  const released = useRef(false);
  useOpenForm({ isUnsaved: () => unsaved && !released.current, leaving, drop });
  return () => void (released.current = true);
};
