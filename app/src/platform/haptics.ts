import { Haptics, ImpactStyle } from "@capacitor/haptics";

// A phone without a motor, or a browser, refuses. That doesn't matter.
const quietly = (play: Promise<void>) => void play.catch(() => undefined);

const select = async () => {
  // The phone only vibrates for a change inside a selection.
  await Haptics.selectionStart();
  await Haptics.selectionChanged();
  await Haptics.selectionEnd();
};

/** A short tick, for a choice. */
export const tick = (): void => quietly(select());

/** A stronger one, for a long press. */
export const knock = (): void => quietly(Haptics.impact({ style: ImpactStyle.Medium }));

/** A light one, for a command that was sent. */
export const tap = (): void => quietly(Haptics.impact({ style: ImpactStyle.Light }));

/** A heavy one, for a command that failed, or for the end of a long wait. */
export const thud = (): void => quietly(Haptics.impact({ style: ImpactStyle.Heavy }));
