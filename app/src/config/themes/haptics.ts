import { Haptics, ImpactStyle } from "@capacitor/haptics";

// A phone without a motor, or a browser, refuses: nothing is lost.
const quietly = (play: Promise<void>) => void play.catch(() => undefined);

/** The short tick of a choice made. */
export const tick = (): void => quietly(Haptics.selectionChanged());

/** The firmer knock of a long press. */
export const knock = (): void => quietly(Haptics.impact({ style: ImpactStyle.Medium }));
