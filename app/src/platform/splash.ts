import { isPhone } from "./phone";

let released = false;

/** What covers the app until its first page is drawn: the phone's own picture, in a browser that of index.html. */
export const BootSplash = {
  /** For a page that is about to be drawn, without waiting for its frame: below its picture the phone draws none. */
  release() {
    if (released) return;
    released = true;
    document.getElementById("splash")?.remove();
    if (isPhone) void import("@capacitor/splash-screen").then(({ SplashScreen }) => SplashScreen.hide());
  },

  /** Whatever happens to the first page, nobody looks at the picture for long. */
  releaseLater() {
    setTimeout(() => BootSplash.release(), 3_000);
  },
};
