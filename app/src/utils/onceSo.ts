/** Waits until a condition holds. It is checked now, and at each change that `subscribe` reports. */
export const onceSo = (isSo: () => boolean, subscribe: (look: () => void) => () => void): Promise<void> =>
  new Promise((resolve) => {
    const look = () => {
      if (!isSo()) return;
      stop();
      resolve();
    };
    const stop = subscribe(look);
    look();
  });
