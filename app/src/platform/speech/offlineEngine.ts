import { VoskClient, type RecognizerMessage } from "@lichess-org/vosk-browser";
import wasmUrl from "@lichess-org/vosk-browser/dist/vosk.wasm?url";
// oxlint-disable-next-line import/default -- the build gives its address
import workerUrl from "@lichess-org/vosk-browser/dist/vosk.worker.js?url";
import { forwardPath } from "../net/forwardedFetch";
import { isPhone } from "../phone";
import { openMicrophone } from "./microphone";
import type { OfflineModel } from "./OfflineModel";

const sampleRate = 16_000;

/**
 * The worker fetches the model itself, and the site with the models sends no CORS headers, so the app's own origin
 * forwards the request.
 */
const reachable = (address: string) =>
  isPhone ? `/_capacitor_http_interceptor_?u=${encodeURIComponent(address)}` : forwardPath(address);

/** Loads the model in an archive into a worker, which lives until `signal`. The archive is downloaded only once. */
export async function loadOfflineModel(address: string, signal: AbortSignal): Promise<OfflineModel> {
  signal.throwIfAborted();
  const client = new VoskClient({ modelUrl: reachable(address), workerUrl, wasmUrl, logLevel: -1 });
  // The client's own `terminate` leaves a worker running that has no model yet.
  const worker = client["worker"] as Worker;

  await new Promise<void>((loaded, failed) => {
    signal.addEventListener("abort", () => {
      worker.terminate();
      failed(signal.reason as Error);
    });
    worker.addEventListener("error", () => failed(new Error("The speech engine did not start")));
    client.on("error", (message) => failed(new Error("error" in message ? message.error : "No model")));
    client.on("load", () => loaded());
  });

  return {
    listen({ onPartial, onFinal }, stopped) {
      // A new one each time, so that it contains nothing of the last utterance.
      const recogniser = new client.KaldiRecognizer(sampleRate);
      const hear = (message: RecognizerMessage) => {
        if (message.event === "partialresult") onPartial(message.result.partial);
        if (message.event === "result") onFinal(message.result.text);
      };
      recogniser.on("partialresult", hear);
      recogniser.on("result", hear);
      stopped.addEventListener("abort", () => recogniser.remove());
      return openMicrophone(
        sampleRate,
        (samples) => recogniser.acceptWaveformFloat(samples, sampleRate),
        stopped,
      );
    },
  };
}
