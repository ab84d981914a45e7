/** "denied": the microphone may not be used. Any other fault may be gone at the next try. */
type SpeechFault = "denied" | "failed";

/** The events of a speech engine while its microphone is open. `ended` is the last one. */
export interface EngineEvents {
  readonly started: () => void;
  /** Everything that was recognised so far. */
  readonly words: (words: string) => void;
  /** From 0 to 1. */
  readonly level: (level: number) => void;
  readonly ended: (fault?: SpeechFault) => void;
}

export interface Listening {
  /** Closes the microphone; the last words are still delivered. */
  readonly stop: () => void;
  /** Closes it, and nothing more is delivered. */
  readonly cancel: () => void;
}

/** The system's recogniser, of the phone or of a browser. Locales are language tags, such as "hi-IN". */
export interface SpeechEngine {
  /** Whether it can be used. May ask people for the microphone. */
  readonly prepare: () => Promise<boolean>;
  readonly locales: () => Promise<readonly string[]>;
  readonly open: (locale: string | undefined, events: EngineEvents) => Listening;
}

interface Hearer {
  /** Without one, the engine's own. */
  readonly locale: string | undefined;
  /** In milliseconds. */
  readonly longest: number;
  /** The engine is alive. */
  readonly onSign?: () => void;
  readonly onWords: (words: string) => void;
  readonly onLevel?: (level: number) => void;
  /** Called once. After a fault there are no words, because half a sentence must not count as a command. */
  readonly onEnd: (words: string, fault?: SpeechFault) => void;
}

const silence = 3000;
/** An engine that was told to stop has this long for its last word. */
const lastWord = 2000;

/**
 * Recognises one utterance at a time, with the same time limits for every engine. The latest caller gets the
 * microphone.
 */
export class Recogniser {
  readonly #engine: SpeechEngine;
  #current: Listening | undefined;

  constructor(engine: SpeechEngine) {
    this.#engine = engine;
  }

  prepare = (): Promise<boolean> => this.#engine.prepare().catch(() => false);

  locales = (): Promise<readonly string[]> => this.#engine.locales().catch(() => []);

  listen({ locale, longest, onSign, onWords, onLevel, onEnd }: Hearer): Listening {
    this.#current?.cancel();
    let heard = "";
    let state: "open" | "stopping" | "over" = "open";
    let quiet: ReturnType<typeof setTimeout> | undefined;
    let limit = setTimeout(() => stop(), longest);

    const cancel = () => {
      if (state === "over") return;
      state = "over";
      clearTimeout(quiet);
      clearTimeout(limit);
      microphone.cancel();
    };
    const end = (fault?: SpeechFault) => {
      if (state === "over") return;
      cancel();
      onEnd(fault ? "" : heard, fault);
    };
    const stop = () => {
      if (state !== "open") return;
      state = "stopping";
      clearTimeout(limit);
      limit = setTimeout(() => end(), lastWord);
      microphone.stop();
    };
    /** Silence counts from the first sign of life: before that, people may still be asked for the microphone. */
    const isAlive = () => {
      if (state === "over") return false;
      quiet ??= setTimeout(stop, silence);
      onSign?.();
      return true;
    };

    const microphone = this.#engine.open(locale?.replaceAll("_", "-"), {
      started: isAlive,
      level(level) {
        if (isAlive()) onLevel?.(level);
      },
      words(words) {
        // Some engines close with an empty result after good ones.
        if (!isAlive() || words === heard || words === "") return;
        heard = words;
        clearTimeout(quiet);
        quiet = setTimeout(stop, silence);
        onWords(words);
      },
      ended: end,
    });
    return (this.#current = { stop, cancel });
  }
}
