import { useEffect, useEffectEvent } from "react";
import { useBlocker } from "react-router";
import { useStore } from "zustand";
import { confirmDiscard } from "@/config/themes";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { useServices } from "@/core/context/services";
import { openForms } from "./openForms";

const unsavedForms = () =>
  openForms
    .getState()
    .map(({ now }) => now())
    .filter((form) => form.isUnsaved());

/** Asks about what is unsaved, and drops it. False if people stay. */
export const mayLeave = async () => {
  const forms = unsavedForms();
  const asking = forms.find(({ leaving }) => typeof leaving !== "string");
  if (asking && !(await confirmDiscard(asking.leaving as object))) return false;
  for (const { leaving, drop } of forms) if (leaving !== "keeps") drop?.();
  return true;
};

/** Asks before a page with unsaved changes is left, be it by its bar, the back key, the browser's history or a link. */
export const LeaveGuard = () => useStore(openForms, (forms) => forms.length > 0) && <Guard />;

const Guard = () => {
  const { login } = useServices();
  const blocker = useBlocker(
    ({ currentLocation, nextLocation }) =>
      currentLocation.pathname !== nextLocation.pathname &&
      // Nobody stays on a page whose session has ended.
      isFullyAuthenticated(login.state.getState()) &&
      unsavedForms().length > 0,
  );

  const ask = useEffectEvent(async () => ((await mayLeave()) ? blocker.proceed?.() : blocker.reset?.()));
  const isBlocked = blocker.state === "blocked";
  useEffect(() => {
    if (isBlocked) void ask();
  }, [isBlocked]);

  useEffect(() => {
    const over = new AbortController();
    const hold = (event: Event) => unsavedForms().length > 0 && event.preventDefault();
    window.addEventListener("beforeunload", hold, over);
    return () => over.abort();
  }, []);
  return null;
};
