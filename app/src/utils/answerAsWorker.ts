/** In a worker: the other end of `askWorker`. */
export const answerAsWorker = (answer: (question: never) => Promise<unknown>) =>
  addEventListener("message", ({ data }: MessageEvent) => {
    // The page hears of a reported error, but not of a rejected promise.
    answer(data as never).then((answered) => postMessage(answered, { transfer: [] }), reportError);
  });
