import { SystemBars } from "@capacitor/core";
import { isPhone } from "./phone";
import { keepScreenOn } from "./screen";

// A browser refuses without a tap just before, and inside some frames: the page then fills its window only.
const quietly = (change: Promise<void>) => void change.catch(() => undefined);

const takeBarsAway = () => {
  if (isPhone) {
    quietly(SystemBars.hide());
    return () => quietly(SystemBars.show());
  }
  const entered = document.documentElement.requestFullscreen();
  quietly(entered);
  return () => quietly(entered.then(() => document.exitFullscreen()));
};

let holders = 0;
let giveBarsBack: (() => void) | undefined;

/**
 * Hides the phone's own bars, or the browser's, until the returned function is called. If two views need this, the bars
 * stay hidden until both have ended. `onLeft` is called when people leave by the browser's own means.
 */
export const enterFullScreen = (onLeft: () => void): (() => void) => {
  if (holders++ === 0) giveBarsBack = takeBarsAway();
  const look = () => document.fullscreenElement ?? onLeft();
  if (!isPhone) document.addEventListener("fullscreenchange", look);
  return () => {
    document.removeEventListener("fullscreenchange", look);
    if (--holders === 0) giveBarsBack?.();
  };
};

/** Full screen for something that people watch without touching it: the screen stays on, too. */
export const enterImmersive = (onLeft: () => void): (() => void) => {
  const leave = enterFullScreen(onLeft);
  quietly(keepScreenOn(true, leave));
  return () => {
    leave();
    quietly(keepScreenOn(false, leave));
  };
};
