/** In a worker: the other end of `askWorker`. */
export const answerAsWorker = (answer: (question: never) => Promise<unknown>) =>
  addEventListener("message", ({ data }: MessageEvent) => {
    // The page gets an event for a reported error, but not for a rejected promise.
    answer(data as never).then((answered) => postMessage(answered, { transfer: [] }), reportError);
  });
