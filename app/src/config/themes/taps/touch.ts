import { createStore } from "zustand/vanilla";

/** A tap is over within this time. Whoever holds on longer slides or presses, and looks. */
const tapTime = 300;

let isDown = false;
let downAt = -Infinity;
let inputs = 0;

/** Keeps track of the finger: call it once. */
export const followTouch = (): (() => void) => {
  const stop = new AbortController();
  const options = { capture: true, signal: stop.signal };
  const lift = () => (isDown = false);
  window.addEventListener(
    "pointerdown",
    () => {
      isDown = true;
      downAt = performance.now();
    },
    options,
  );
  for (const type of ["pointerdown", "keydown", "input"])
    window.addEventListener(type, () => inputs++, options);
  window.addEventListener("pointercancel", lift, options);
  // Not when the finger leaves: what it pressed hears of that a little later.
  window.addEventListener("click", lift, options);
  return () => stop.abort();
};

/** For how many milliseconds what comes by itself should wait, since a finger is just coming down on the page. */
export const touchRest = (): number => (isDown ? Math.max(0, downAt + tapTime - performance.now()) : 0);

/** When anything was last pressed. */
export const lastPress = (): number => downAt;

/** How often people have touched, typed or chosen anything. */
export const inputCount = (): number => inputs;

/** When people last had something done, and when it last was: what then leaves a list does so by their own tap. */
export const lastAction = createStore(() => ({ begun: -Infinity, done: -Infinity }));
