import type { CSSProperties } from "react";
import { Ks } from "@/config/themes";
import { S } from "@/generated/S";
import type { AppWidget } from "../design/AppWidget";
import type { AppLive } from "../live/AppLive";
import { useReadingAs } from "../live/useReading";
import { useIsOffline } from "../tiles/AppOfflineMark";
import { symbolState } from "./symbolState";

/** Marks an element while it is in view, without drawing it again. */
const watchInView = (element: HTMLElement | null) => {
  if (!element) return undefined;
  const observer = new IntersectionObserver((entries) =>
    element.toggleAttribute("data-in-view", entries.at(-1)?.isIntersecting === true),
  );
  observer.observe(element);
  return () => observer.disconnect();
};

/** A symbol as it is now. `look` goes on its outermost element, and gives its drawing colour and motion. */
export const useSymbol = (widget: AppWidget, live: AppLive) => {
  const value = useReadingAs(live, widget.bind.key, (reading) => reading?.value);
  const isOffline = useIsOffline(widget, live);
  const state = symbolState(widget, value);
  return {
    ...state,
    isKnown: value !== undefined,
    isOffline,
    // Its last state may be days old.
    text: isOffline ? S.dvOffline : state.text,
    label: widget.style.label ?? widget.bind.deviceName,
    look: {
      ref: watchInView,
      "data-on": state.on || undefined,
      "data-alerts": state.alerts || undefined,
      "data-offline": isOffline || undefined,
      style: { "--tint": state.tint, "--ink": Ks.ink(state.tint) } as CSSProperties,
    },
  };
};
