import { useCallback, useSyncExternalStore } from "react";

const darkPhone = "(prefers-color-scheme: dark)";

const subscribe = (listener: () => void) => {
  const media = matchMedia(darkPhone);
  const themes = new MutationObserver(listener);
  media.addEventListener("change", listener);
  themes.observe(document.documentElement, { subtree: true, attributeFilter: ["data-theme"] });
  return () => {
    media.removeEventListener("change", listener);
    themes.disconnect();
  };
};

/** Whether the theme around `element` is dark: for drawings on a canvas, which styles don't reach. */
export function useDark(element: Element | null): boolean {
  const isDark = useCallback(() => {
    const theme = element?.closest("[data-theme]")?.getAttribute("data-theme");
    return theme ? theme === "dark" : matchMedia(darkPhone).matches;
  }, [element]);
  return useSyncExternalStore(subscribe, isDark);
}

/** The value of any CSS colour inside `element`, also of a token or a pair for both themes. */
export function colorIn(element: Element, color: string, opacity = 1): string {
  const probe = element.appendChild(document.createElement("i"));
  probe.hidden = true;
  probe.style.color = `color-mix(in srgb, ${color} ${opacity * 100}%, transparent)`;
  const [red = 0, green = 0, blue = 0, alpha = 1] = (
    getComputedStyle(probe).color.match(/[\d.]+(e-\d+)?/g) ?? []
  ).map(Number);
  probe.remove();
  return `rgba(${[red, green, blue].map((share) => Math.round(share * 255)).join(", ")}, ${alpha})`;
}
