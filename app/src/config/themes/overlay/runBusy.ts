import { showSnack } from "./overlay";
import { overlayStore } from "./overlayStore";

const count = (by: number) => overlayStore.setState(({ busy }) => ({ busy: busy + by }));

/** Runs an action while a spinner keeps people from starting another. */
export async function whileBusy<T>(action: () => Promise<T>): Promise<T> {
  count(1);
  try {
    return await action();
  } finally {
    count(-1);
  }
}

/**
 * The same, then tells how it went: `done`, or the sentence that `onError` makes of the failure. True when it
 * succeeded.
 */
export async function runBusy(
  action: () => Promise<unknown>,
  onError: (error: unknown) => string,
  done?: string,
): Promise<boolean> {
  try {
    await whileBusy(action);
    if (done) showSnack(done);
    return true;
  } catch (error) {
    showSnack(onError(error));
    return false;
  }
}
