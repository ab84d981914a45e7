export const onNetworkChange = (listener: () => void) => {
  const stops = [onNetwork("online", listener), onNetwork("offline", listener)];
  return () => stops.forEach((stop) => stop());
};

/** Nothing can leave the phone. */
export const hasNoNetwork = () =>
  (globalThis.navigator as { onLine?: boolean } | undefined)?.onLine === false;

const settlesWithin = 300;

/**
 * The phone has a network again, or another one: connections over the last one are dead, though nothing closes them. Of
 * several changes in a row, as in a lift, only the last is reported.
 */
export const onOnline = (listener: () => void) => {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const settle = () => {
    clearTimeout(timer);
    timer = setTimeout(() => navigator.onLine && listener(), settlesWithin);
  };
  let kind = kindOfNetwork();
  // The engine also tells of each change of speed.
  const look = () => {
    if (kind !== kindOfNetwork()) settle();
    kind = kindOfNetwork();
  };
  connection()?.addEventListener("change", look);
  const stop = onNetwork("online", settle);
  return () => {
    clearTimeout(timer);
    connection()?.removeEventListener("change", look);
    stop();
  };
};

const onNetwork = (change: "online" | "offline", listener: () => void): (() => void) => {
  const target = globalThis.window as Window | undefined;
  target?.addEventListener(change, listener);
  return () => target?.removeEventListener(change, listener);
};

const connection = () =>
  (globalThis.navigator as { connection?: EventTarget & { type?: string } } | undefined)?.connection;

const kindOfNetwork = () => connection()?.type;

/** False if the engine doesn't know the kind of network. */
export const isOnMobileData = () => kindOfNetwork() === "cellular";

/** Likewise. */
export const isOnWifi = () => kindOfNetwork() === "wifi";
