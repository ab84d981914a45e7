import { registerPlugin } from "@capacitor/core";

interface Wish {
  readonly on: boolean;
}

/** What the phone's package does with its window by itself: see `AppWindow.java`. A browser has none of it. */
export const appWindow = registerPlugin<{
  /** Lying on either side. */
  keepLandscape(wish: Wish): Promise<void>;
  hidePreview(wish: Wish): Promise<void>;
}>("AppWindow");
