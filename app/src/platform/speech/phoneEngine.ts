import { pause } from "@kestrin/client";
import type { EngineEvents, SpeechEngine } from "./Recogniser";

// The plugin itself must not be the value of a promise, which would call its method "then".
const plugin = () => import("@capgo/capacitor-speech-recognition");

/** Nobody spoke, or nothing more was said. The plugin reports that as an error, but the session ends as usual. */
const silence: ReadonlySet<unknown> = new Set(["NO_MATCH", "SPEECH_TIMEOUT"]);

/**
 * The plugin (8.4.6) refuses to start while the last session is still ending, whose events would count for the next
 * one. So sessions wait for each other.
 */
let sessions: Promise<unknown> = Promise.resolve();

async function session(
  language: string | undefined,
  { started, words, level, ended }: EngineEvents,
  { stopped, isStopped }: { stopped: Promise<void>; isStopped: () => boolean },
) {
  const { SpeechRecognition } = await plugin();
  if (isStopped()) return;
  const over = Promise.withResolvers<void>();
  const listeners = await Promise.all([
    SpeechRecognition.addListener("partialResults", ({ matches }) => words(matches?.[0] ?? "")),
    SpeechRecognition.addListener("audioLevel", (event) => level(event.level)),
    SpeechRecognition.addListener("error", ({ code }) => {
      if (!silence.has(code)) ended(code === "INSUFFICIENT_PERMISSIONS" ? "denied" : "failed");
    }),
    SpeechRecognition.addListener("listeningState", ({ state }) => {
      if (state === "started") started();
      if (state === "stopped") over.resolve();
    }),
  ]);
  try {
    const starting = SpeechRecognition.start({
      partialResults: true,
      maxResults: 1,
      ...(language && { language }),
    });
    starting.catch(over.reject);
    const isOver = await Promise.race([over.promise.then(() => true), stopped]);
    if (isOver) return;
    await SpeechRecognition.stop();
    await Promise.race([over.promise, pause(2000)]);
  } finally {
    await Promise.all(listeners.map((listener) => listener.remove()));
  }
}

export const phoneEngine: SpeechEngine = {
  async prepare() {
    const { SpeechRecognition } = await plugin();
    if (!(await SpeechRecognition.available()).available) return false;
    return (await SpeechRecognition.requestPermissions()).speechRecognition === "granted";
  },

  async locales() {
    const { SpeechRecognition } = await plugin();
    // Newer phones never answer.
    return (await Promise.race([SpeechRecognition.getSupportedLanguages(), pause(1000)]))?.languages ?? [];
  },

  open(locale, events) {
    const { promise: stopped, resolve } = Promise.withResolvers<void>();
    let isStopped = false;
    const stop = () => {
      isStopped = true;
      resolve();
    };
    sessions = sessions
      .then(() => session(locale, events, { stopped, isStopped: () => isStopped }))
      .then(
        () => events.ended(),
        (error: unknown) => events.ended(/permission/i.test(String(error)) ? "denied" : "failed"),
      );
    return { stop, cancel: stop };
  },
};
