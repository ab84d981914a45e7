import { isPhone } from "./phone";

let released = false;

/**
 * Covers the app until its first page is drawn: with the phone's own picture, or in a browser with that of index.html.
 */
export const BootSplash = {
  /**
   * Call it when a page is about to be drawn, without waiting for its frame: the phone draws no frames below its
   * picture.
   */
  release() {
    if (released) return;
    released = true;
    document.getElementById("splash")?.remove();
    if (isPhone) void import("@capacitor/splash-screen").then(({ SplashScreen }) => SplashScreen.hide());
  },

  /** A time limit, in case the first page never appears. */
  releaseLater() {
    setTimeout(() => BootSplash.release(), 3_000);
  },
};
