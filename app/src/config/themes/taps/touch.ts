/** A tap is over within this time. Whoever holds on longer slides or presses, and looks. */
const tapTime = 300;

let downAt = -Infinity;

/** Keeps track of the finger: call it once. */
export const followTouch = (): (() => void) => {
  const stop = new AbortController();
  const options = { capture: true, signal: stop.signal };
  const lift = () => (downAt = -Infinity);
  window.addEventListener("pointerdown", () => (downAt = performance.now()), options);
  window.addEventListener("pointercancel", lift, options);
  // Not when the finger leaves: what it pressed hears of that a little later.
  window.addEventListener("click", lift, options);
  return () => stop.abort();
};

/** For how many milliseconds what comes by itself should wait, since a finger is just coming down on the page. */
export const touchRest = (): number => Math.max(0, downAt + tapTime - performance.now());

let actedAt = -Infinity;

/** People had something done: what then leaves a list does so by their own tap. */
export const noteAction = (): void => {
  actedAt = performance.now();
};
export const lastAction = (): number => actedAt;
