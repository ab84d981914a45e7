/** Calls back when the device has a network again. Whether a server can be reached through it is another matter. */
export const onOnline = (listener: () => void) => onNetwork("online", listener);

/** Calls back when the last network is gone. */
export const onOffline = (listener: () => void) => onNetwork("offline", listener);

const onNetwork = (change: "online" | "offline", listener: () => void): (() => void) => {
  const target = globalThis.window as Window | undefined;
  target?.addEventListener(change, listener);
  return () => target?.removeEventListener(change, listener);
};
