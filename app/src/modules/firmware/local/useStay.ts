/*
 * Holds the user on a page through three separate guards: the router's blocker, the browser's
 * prompt before unloading, and a back handler that does nothing.
 */
import { useEffect } from "react";
import { useBlocker } from "react-router";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { useServices } from "@/core/context/services";
import { backStack } from "@/utils/backStack";

/** Blocks every way to leave the page, except the end of the session. */
export const useStay = (mustStay: boolean): void => {
  const { login } = useServices();
  const { reset } = useBlocker(() => mustStay && isFullyAuthenticated(login.state.getState()));
  // Drops a blocked navigation at once, since nobody is asked whether to go on with it.
  useEffect(() => reset?.(), [reset]);

  useEffect(() => {
    if (!mustStay) return undefined;
    const over = new AbortController();
    window.addEventListener("beforeunload", (event) => event.preventDefault(), { signal: over.signal });
    const release = backStack.onBack(() => undefined);
    return () => {
      over.abort();
      release();
    };
  }, [mustStay]);
};
