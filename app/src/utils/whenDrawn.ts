const longestWait = 5000;

/**
 * Calls `look` each time that the page changes or grows, until it returns true, or people do something else. Returns a
 * function that stops this.
 */
export const whenDrawn = (look: () => boolean): (() => void) => {
  const ended = new AbortController();
  const { signal } = ended;
  const end = () => ended.abort();
  const lookAgain = () => look() && end();
  const changes = new MutationObserver(lookAgain);
  const growth = new ResizeObserver(lookAgain);
  const timer = setTimeout(end, longestWait);
  signal.addEventListener("abort", () => {
    changes.disconnect();
    growth.disconnect();
    clearTimeout(timer);
  });
  for (const sign of ["pointerdown", "wheel", "keydown"])
    addEventListener(sign, end, { signal, capture: true, passive: true });
  changes.observe(document.body, { childList: true, subtree: true });
  // This also calls it at once: in the next frame, when the page is laid out anyway.
  growth.observe(document.body);
  return end;
};
