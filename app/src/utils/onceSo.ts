/** Waits until something is so. It is looked at now, and at each change that `subscribe` tells of. */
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
