/** Calls back when the device has a network again. Whether a server can be reached through it is another matter. */
export const onOnline = (listener: () => void): (() => void) => {
  const target = globalThis.window as Window | undefined;
  target?.addEventListener("online", listener);
  return () => target?.removeEventListener("online", listener);
};
