import type { ReactNode } from "react";
import { createRoot } from "react-dom/client";
import { onTestFinished } from "vitest";
import "@/config/themes/tokens.css";
import "@/config/themes/base.css";

/**
 * Renders a view with the app's styles until the test ends. Call the returned function to render something else there.
 */
export const show = (view: ReactNode): ((view: ReactNode) => void) => {
  const place = document.body.appendChild(document.createElement("div"));
  const root = createRoot(place);
  const draw = (next: ReactNode) => root.render(next);
  draw(view);
  onTestFinished(() => {
    root.unmount();
    place.remove();
  });
  return draw;
};
