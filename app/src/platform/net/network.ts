export const onNetworkChange = (listener: () => void) => {
  const stops = [onNetwork("online", listener), onNetwork("offline", listener)];
  return () => stops.forEach((stop) => stop());
};

export const onOnline = (listener: () => void) => onNetwork("online", listener);

const onNetwork = (change: "online" | "offline", listener: () => void): (() => void) => {
  const target = globalThis.window as Window | undefined;
  target?.addEventListener(change, listener);
  return () => target?.removeEventListener(change, listener);
};

const kindOfNetwork = () =>
  (globalThis.navigator as { connection?: { type?: string } } | undefined)?.connection?.type;

/** False where the engine doesn't tell what kind of network it is. */
export const isOnMobileData = () => kindOfNetwork() === "cellular";

/** Likewise. */
export const isOnWifi = () => kindOfNetwork() === "wifi";
