import { settings } from "@/config/settings";
import { handOver } from "./handOver";
import { isPhone } from "./phone";

export interface Shortcut {
  readonly id: string;
  readonly label: string;
}

/** What the app shows on the phone's home screen: the widget's content and the shortcuts of a long press. */
export const homeScreen = {
  isSupported: isPhone,

  /** The widget reads the text from here whenever the phone draws it. */
  async showWidget(content: string) {
    await handOver("favourites", content);
    const { WidgetBridgePlugin } = await import("capacitor-widget-bridge");
    await WidgetBridgePlugin.reloadTimelines({ ofKind: `${settings.packageName}.FavouritesWidget` });
  },

  async setShortcuts(shortcuts: readonly Shortcut[]) {
    const { AppShortcuts } = await import("@capawesome/capacitor-app-shortcuts");
    await AppShortcuts.set({ shortcuts: shortcuts.map(({ id, label }) => ({ id, title: label })) });
  },

  async onShortcut(listener: (id: string) => void) {
    const { AppShortcuts } = await import("@capawesome/capacitor-app-shortcuts");
    await AppShortcuts.addListener("click", ({ shortcutId }) => listener(shortcutId));
  },
};
export type HomeScreen = typeof homeScreen;
