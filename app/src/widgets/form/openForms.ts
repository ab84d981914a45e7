import { useEffect, useRef } from "react";
import { createStore } from "zustand/vanilla";
import type { Question } from "@/config/themes";

/** The question before people leave the page with unsaved changes, or what happens to these without one. */
export type Leaving = Partial<Question> | "drops" | "keeps";

/** What people could lose by leaving the page. */
interface OpenForm {
  readonly isUnsaved: () => boolean;
  readonly leaving?: Leaving | undefined;
  readonly drop: () => void;
  /** It shows what an earlier visit has left unsaved. */
  readonly isResumed?: boolean;
}

/** All forms of the page on screen, for `LeaveGuard` and `UnsavedBanner`. */
export const openForms = createStore<readonly OpenForm[]>(() => []);

export const unsavedForms = () => openForms.getState().filter((form) => form.isUnsaved());

/**
 * For a page that closes by itself, as on an idle wall: nobody is asked, and unsaved changes stay for the next visit.
 */
export const letFormsBe = () => openForms.setState([], true);

/** Undefined where there is nothing to guard, as in a sheet, which asks by itself. */
export const useOpenForm = (form: OpenForm | undefined) => {
  const newest = useRef(form);
  useEffect(() => void (newest.current = form));
  const isOpen = form !== undefined;
  const isResumed = form?.isResumed ?? false;
  useEffect(() => {
    if (!isOpen) return undefined;
    const own: OpenForm = {
      isResumed,
      isUnsaved: () => newest.current!.isUnsaved(),
      drop: () => newest.current!.drop(),
      get leaving() {
        return newest.current!.leaving;
      },
    };
    openForms.setState((forms) => [...forms, own], true);
    return () => openForms.setState((forms) => forms.filter((other) => other !== own), true);
  }, [isOpen, isResumed]);
};
