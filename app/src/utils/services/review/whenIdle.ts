const pause = 8_000;

/** Calls back once nobody has touched the screen or a key for some seconds. */
export const whenIdle = (callback: () => void): void => {
  const stop = new AbortController();
  let timer: ReturnType<typeof setTimeout>;
  const wait = () => {
    clearTimeout(timer);
    timer = setTimeout(() => {
      stop.abort();
      callback();
    }, pause);
  };
  for (const type of ["pointerdown", "keydown"])
    document.addEventListener(type, wait, { capture: true, signal: stop.signal });
  wait();
};
