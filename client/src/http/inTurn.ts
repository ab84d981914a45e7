const nothing = () => {};

/** A mutex: runs tasks one after another, in the order in which they come; a failed one doesn't hold up the next. */
export const createTurns = () => {
  let last: Promise<unknown> = Promise.resolve();
  return <T>(task: () => Promise<T>): Promise<T> => {
    const turn = last.then(task);
    // Without its result, which would stay in memory after the user has signed out.
    last = turn.then(nothing, nothing);
    return turn;
  };
};
