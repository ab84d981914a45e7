import { Haptics, ImpactStyle } from "@capacitor/haptics";

// A phone without a motor, or a browser, refuses. That doesn't matter.
const quietly = (play: Promise<void>) => void play.catch(() => undefined);

const select = async () => {
  // The phone stays silent about a change outside a selection.
  await Haptics.selectionStart();
  await Haptics.selectionChanged();
  await Haptics.selectionEnd();
};

/** The short tick of a choice made. */
export const tick = (): void => quietly(select());

/** The firmer knock of a long press. */
export const knock = (): void => quietly(Haptics.impact({ style: ImpactStyle.Medium }));

/** The light touch of a command on its way. */
export const tap = (): void => quietly(Haptics.impact({ style: ImpactStyle.Light }));

/** The heavy blow of a command that failed, or of the end of a long wait. */
export const thud = (): void => quietly(Haptics.impact({ style: ImpactStyle.Heavy }));
