/*
 * Adapts the browser's built-in speech recognition to the `SpeechEngine` that `Recogniser` drives.
 * `open` makes a new recognition for each utterance and turns its DOM events into the engine's
 * callbacks. Time limits are left to `Recogniser`, which ends a session through the returned
 * `stop` or `cancel`.
 */
import type { SpeechEngine } from "./Recogniser";

interface Recognition extends EventTarget {
  lang: string;
  interimResults: boolean;
  start(): void;
  stop(): void;
  abort(): void;
}

const recognitionClass = () => {
  const known = globalThis as Partial<
    Record<"SpeechRecognition" | "webkitSpeechRecognition", new () => Recognition>
  >;
  return known.SpeechRecognition ?? known.webkitSpeechRecognition;
};

export const browserEngine: SpeechEngine = {
  prepare: async () => recognitionClass() !== undefined,

  // A browser doesn't list its languages and accepts any. These are the ones for which the app has commands.
  locales: async () => ["en-IN", "hi-IN", "ta-IN", "te-IN", "kn-IN", "ml-IN"],

  open(locale, { started, words, level, ended }) {
    // Needs a `prepare` that resolved to true: without the class, this throws.
    const recognition = new (recognitionClass()!)();
    recognition.lang = locale ?? navigator.language;
    recognition.interimResults = true;
    recognition.addEventListener("start", started);
    // It doesn't measure the volume, but reports whether somebody speaks.
    recognition.addEventListener("speechstart", () => level(0.6));
    recognition.addEventListener("speechend", () => level(0));
    recognition.addEventListener("result", (event) => {
      const { results } = event as SpeechRecognitionEvent;
      // `results` holds the whole session, so "turn on" and " the light" arrive as "turn on the
      // light".
      words(Array.from(results, (result) => result[0]?.transcript ?? "").join(""));
    });
    recognition.addEventListener("error", (event) => {
      const { error } = event as SpeechRecognitionErrorEvent;
      ended(error === "not-allowed" || error === "service-not-allowed" ? "denied" : "failed");
    });
    // Also fires after an error; `Recogniser` ignores this second `ended`, so the fault stands.
    recognition.addEventListener("end", () => ended());
    recognition.start();
    return { stop: () => recognition.stop(), cancel: () => recognition.abort() };
  },
};
