/** Calls back whenever the app comes to the front again. The engine tells it on the phone, too. */
export const onForeground = (listener: () => void): (() => void) => {
  const target = globalThis.document as Document | undefined;
  const hear = () => {
    if (target?.visibilityState === "visible") listener();
  };
  target?.addEventListener("visibilitychange", hear);
  return () => target?.removeEventListener("visibilitychange", hear);
};

/** Calls back whenever the app leaves the screen: another app, or a dark phone. */
export const onBackground = (listener: () => void): (() => void) => {
  const hear = () => {
    if (document.visibilityState === "hidden") listener();
  };
  document.addEventListener("visibilitychange", hear);
  return () => document.removeEventListener("visibilitychange", hear);
};

export const isOnScreen = (): boolean => document.visibilityState === "visible";
