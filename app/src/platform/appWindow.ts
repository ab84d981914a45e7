import { registerPlugin } from "@capacitor/core";

interface Wish {
  readonly on: boolean;
}

/** Window functions of the phone's package: see `AppWindow.java`. A browser has none of them. */
export const appWindow = registerPlugin<{
  /** In either landscape direction. */
  keepLandscape(wish: Wish): Promise<void>;
  hidePreview(wish: Wish): Promise<void>;
}>("AppWindow");
