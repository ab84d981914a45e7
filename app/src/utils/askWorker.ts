/** The answer of a worker that was started for a single question. The worker is terminated in any case. */
export const askWorker = <Answer>(worker: Worker, question: unknown, signal: AbortSignal): Promise<Answer> =>
  new Promise<Answer>((resolve, reject) => {
    const fail = () => reject(new Error("The worker gave no answer"));
    worker.addEventListener("message", ({ data }: MessageEvent<Answer>) => resolve(data));
    worker.addEventListener("error", fail);
    signal.addEventListener("abort", fail);
    worker.postMessage(question, []);
  }).finally(() => worker.terminate());
