import type { DataRouter } from "react-router";
import { KsMotion } from "@/config/themes";

/**
 * Animates a page that opens on top of another one, however it was opened. A page that replaces another has no
 * animation.
 */
export const withPageTransitions = (router: DataRouter) => {
  const navigate = router.navigate.bind(router) as (to: unknown, options?: object) => Promise<void>;
  router.navigate = (to: unknown, options?: { replace?: boolean; viewTransition?: boolean }) =>
    navigate(to, {
      ...options,
      viewTransition: options?.viewTransition ?? (!options?.replace && !KsMotion.still()),
    });

  const place = () => (history.state as { idx?: number } | null)?.idx ?? 0;
  let last = place();
  // Subscribed before the view that renders the pages, so that the direction is set first.
  router.subscribe(() => {
    const now = place();
    if (now !== last) document.documentElement.dataset["page"] = now < last ? "leaves" : "opens";
    last = now;
  });
};
