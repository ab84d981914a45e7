const onVisibility = (state: DocumentVisibilityState, listener: () => void): (() => void) => {
  // Services listen in Node, too, when they are tested.
  const target = globalThis.document as Document | undefined;
  const hear = () => {
    if (target?.visibilityState === state) listener();
  };
  target?.addEventListener("visibilitychange", hear);
  return () => target?.removeEventListener("visibilitychange", hear);
};

/** Calls back whenever the app comes to the front again. This event works on the phone, too. */
export const onForeground = (listener: () => void) => onVisibility("visible", listener);

/**
 * Imitates a return to the app, on a screen that nobody ever leaves: code that loads or checks something at a return
 * then does so. In the background it would count as another exit.
 */
export const countAsReturn = (): void => {
  if (isOnScreen()) document.dispatchEvent(new Event("visibilitychange", { bubbles: true }));
};

/** Calls back whenever the app leaves the screen: another app, or a dark phone. */
export const onBackground = (listener: () => void) => onVisibility("hidden", listener);

export const isOnScreen = (): boolean => !(globalThis.document as Document | undefined)?.hidden;
