import type { DataRouter } from "react-router";
import { KsMotion } from "@/config/themes";

/** A page opened on top of another one moves in, however it was opened; whoever replaces a page sees no motion. */
export const withPageTransitions = (router: DataRouter) => {
  const navigate = router.navigate.bind(router) as (to: unknown, options?: object) => Promise<void>;
  router.navigate = (to: unknown, options?: { replace?: boolean; viewTransition?: boolean }) =>
    navigate(to, {
      ...options,
      viewTransition: options?.viewTransition ?? (!options?.replace && !KsMotion.still()),
    });

  const place = () => (history.state as { idx?: number } | null)?.idx ?? 0;
  let last = place();
  // Heard before the view that draws the pages hears of the same change.
  router.subscribe(() => {
    const now = place();
    if (now !== last) document.documentElement.dataset["page"] = now < last ? "leaves" : "opens";
    last = now;
  });
};
