import { createStore } from "zustand/vanilla";
import { colourSystemBars } from "@/platform/systemBars";
import "./themeChange.css";

const themeModes = ["light", "dark", "system"] as const;
type ThemeMode = (typeof themeModes)[number];

/** index.html reads it, too, before anything is drawn, so it is outside the encrypted storage. */
const key = "ks_theme_mode";

const stored = (): ThemeMode => themeModes.find((mode) => mode === localStorage.getItem(key)) ?? "system";

/** Whether the app is light, dark or as the phone is. */
export class ThemeModeService {
  readonly mode = createStore<{ readonly mode: ThemeMode }>(() => ({ mode: stored() }));

  init() {
    this.#show();
    matchMedia("(prefers-color-scheme: dark)").addEventListener("change", () => this.#colourBars());
  }

  choose(mode: ThemeMode) {
    localStorage.setItem(key, mode);
    this.mode.setState({ mode });
    // The old page fades into the new one; the engine skips that for people who ask for stillness.
    document.startViewTransition({ update: () => this.#show(), types: ["theme"] });
  }

  #show() {
    const { mode } = this.mode.getState();
    const root = document.documentElement;
    if (mode === "system") delete root.dataset["theme"];
    else root.dataset["theme"] = mode;
    this.#colourBars();
  }

  #colourBars() {
    const { mode } = this.mode.getState();
    const isDark = mode === "system" ? matchMedia("(prefers-color-scheme: dark)").matches : mode === "dark";
    const colour = getComputedStyle(document.documentElement).backgroundColor;
    void colourSystemBars(colour, isDark).catch(() => undefined);
  }
}
