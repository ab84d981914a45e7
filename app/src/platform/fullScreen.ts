import { SystemBars } from "@capacitor/core";
import { isPhone } from "./phone";

// A browser refuses without a tap just before, and inside some frames: the page then fills its window only.
const quietly = (change: Promise<void>) => void change.catch(() => undefined);

/**
 * Takes the phone's own bars, or the browser's, away until the result is called. `onLeft` hears when people leave
 * by the browser's own means.
 */
export const enterFullScreen = (onLeft: () => void): (() => void) => {
  if (isPhone) {
    quietly(SystemBars.hide());
    return () => quietly(SystemBars.show());
  }
  const look = () => document.fullscreenElement ?? onLeft();
  const entered = document.documentElement.requestFullscreen();
  quietly(entered);
  document.addEventListener("fullscreenchange", look);
  return () => {
    document.removeEventListener("fullscreenchange", look);
    quietly(entered.then(() => document.exitFullscreen()));
  };
};
