import { useEffect, useEffectEvent, useRef } from "react";
import { useBlocker, useLocation } from "react-router";
import { confirmDiscard, type Question } from "@/config/themes";
import { isFullyAuthenticated } from "@/core/auth/LoginState";
import { useServices } from "@/core/context/services";

/**
 * Asks before a page with unsaved changes is left, by whatever way: the bar's button, the back key, the browser's
 * history, a link. One for each page. Call what it gives when the changes are saved and the page leaves at once.
 */
export function useUnsavedGuard(
  unsaved: boolean,
  question: Partial<Question> = {},
  /** People gave the changes up. */
  onDiscard?: () => void,
) {
  const { login } = useServices();
  const released = useRef(false);
  const { pathname } = useLocation();
  const blocker = useBlocker(
    ({ currentLocation, nextLocation }) =>
      unsaved &&
      !released.current &&
      // A page that is on its way out holds nobody back any more.
      currentLocation.pathname === pathname &&
      nextLocation.pathname !== pathname &&
      // Nobody stays on a page whose session has ended.
      isFullyAuthenticated(login.state.getState()),
  );

  const answer = useEffectEvent((leave: boolean) => {
    if (leave) onDiscard?.();
    return leave ? blocker.proceed?.() : blocker.reset?.();
  });
  const ask = useEffectEvent(async () => answer(await confirmDiscard(question)));
  const isBlocked = blocker.state === "blocked";
  useEffect(() => {
    if (isBlocked) void ask();
  }, [isBlocked]);

  useEffect(() => {
    if (!unsaved) return undefined;
    released.current = false;
    const hold = (event: Event) => {
      if (!released.current) event.preventDefault();
    };
    window.addEventListener("beforeunload", hold);
    return () => window.removeEventListener("beforeunload", hold);
  }, [unsaved]);

  return () => void (released.current = true);
}
