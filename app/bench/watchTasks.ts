/** Runs in the page. Gives its longest pause so far, as seen by a timer that wants to run all the time. */
export const watchTasks = () => {
  let [last, longest] = [performance.now(), 0];
  setInterval(() => {
    longest = Math.max(longest, performance.now() - last);
    last = performance.now();
  });
  return () => longest;
};
