import { createStore } from "zustand/vanilla";

/** A tap takes less than this. A longer touch slides or presses, and people look at what they touch. */
const tapTime = 300;

let isDown = false;
let downAt = -Infinity;
let inputs = 0;

const fingers = new Set<number>();

/** Whether a finger is on the screen. Turns false after the touched element has got its `pointerup`. */
export const isHolding = createStore(() => false);

/** Keeps track of the finger: call it once. */
export const followTouch = (): (() => void) => {
  const stop = new AbortController();
  const options = { capture: true, signal: stop.signal };
  const lift = () => (isDown = false);
  window.addEventListener(
    "pointerdown",
    ({ pointerId }) => {
      isDown = true;
      downAt = performance.now();
      fingers.add(pointerId);
      isHolding.setState(true);
    },
    options,
  );
  for (const type of ["pointerup", "pointercancel"] as const)
    window.addEventListener(
      type,
      ({ pointerId }) => {
        fingers.delete(pointerId);
        setTimeout(() => isHolding.setState(fingers.size > 0));
      },
      options,
    );
  for (const type of ["pointerdown", "keydown", "input"])
    window.addEventListener(type, () => inputs++, options);
  window.addEventListener("pointercancel", lift, options);
  // Not on `pointerup`: the pressed element gets its click a little later.
  window.addEventListener("click", lift, options);
  return () => stop.abort();
};

/** For how many milliseconds a change that comes by itself should wait, since a finger is just coming down. */
export const touchRest = (): number => (isDown ? Math.max(0, downAt + tapTime - performance.now()) : 0);

/** How often people have touched, typed or chosen anything. */
export const inputCount = (): number => inputs;

/** When people's last action began and ended. A row that leaves a list then does so by their own tap. */
export const lastAction = createStore(() => ({ begun: -Infinity, done: -Infinity }));
