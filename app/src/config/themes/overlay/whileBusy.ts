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
