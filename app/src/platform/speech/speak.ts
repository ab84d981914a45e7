import { isPhone } from "../phone";

export interface Utterance {
  readonly text: string;
  /** A language tag; without one, the device's language. */
  readonly lang: string | undefined;
  /** As each word begins, where the voice tells that. */
  readonly onWord: () => void;
  /** Silences it. */
  readonly signal: AbortSignal;
}

async function onPhone({ text, lang = navigator.language, onWord, signal }: Utterance) {
  const { TextToSpeech } = await import("@capacitor-community/text-to-speech");
  const listener = await TextToSpeech.addListener("onRangeStart", onWord);
  try {
    signal.throwIfAborted();
    await new Promise((spoken, failed) => {
      // The plugin (8.0.2) never answers for what was stopped.
      signal.addEventListener("abort", () => void TextToSpeech.stop().then(spoken, failed));
      TextToSpeech.speak({ text, lang }).then(spoken, failed);
    });
  } finally {
    await listener.remove();
  }
}

const inBrowser = ({ text, lang = navigator.language, onWord, signal }: Utterance) =>
  new Promise((spoken, failed) => {
    const utterance = new SpeechSynthesisUtterance(text);
    utterance.lang = lang;
    utterance.addEventListener("boundary", onWord);
    utterance.addEventListener("end", spoken);
    utterance.addEventListener("error", failed);
    signal.addEventListener("abort", () => speechSynthesis.cancel());
    speechSynthesis.cancel();
    speechSynthesis.speak(utterance);
  });

/** Reads a text aloud, in place of any other, and waits for its end. False when it could not be spoken. */
export const speak = (utterance: Utterance): Promise<boolean> =>
  (isPhone ? onPhone : inBrowser)(utterance).then(
    () => true,
    () => false,
  );
