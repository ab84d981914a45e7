/*
 * Downloads a speech model for one language at a time and listens with it. ensureReady must have
 * finished before start, which does nothing without a loaded model. Two lifetimes are kept apart:
 * stop ends one run of the microphone, while disposeEngine also aborts the signal that the model
 * was loaded with, as happens when another language is asked for.
 */
import { settings } from "@/config/settings";
import { S } from "@/generated/S";
import type { OfflineHearer, OfflineModel } from "@/platform/speech/OfflineModel";

/**
 * The paths are appended to settings.speechModelsUrl. For a language without an entry, SpeechInput
 * turns to the system's recogniser.
 */
const archives = new Map([
  ["en_IN", "/vosk/models/vosk-model-small-en-in-0.4.zip"],
  ["en_US", "/vosk/models/vosk-model-small-en-us-0.15.zip"],
  ["hi_IN", "/vosk/models/vosk-model-small-hi-0.22.zip"],
]);

type LoadModel = (address: string, signal: AbortSignal) => Promise<OfflineModel>;

/**
 * The engine's code is imported when a model is first loaded, not with this module.
 */
const loadEngine: LoadModel = async (address, signal) =>
  (await import("@/platform/speech/offlineEngine")).loadOfflineModel(address, signal);

interface Engine {
  readonly lang: string;
  readonly life: AbortController;
  readonly loading: Promise<OfflineModel>;
  /**
   * Set once the download is complete, so that later turns skip the wait and the progress texts.
   */
  model?: OfflineModel;
}

/** Recognises speech without the system's service, with a model that is downloaded once. */
export class LocalStt {
  static readonly supports = (lang: string) => archives.has(lang);

  readonly #load: LoadModel;
  #engine: Engine | undefined;
  #running: AbortController | undefined;

  constructor(load = loadEngine) {
    this.#load = load;
  }

  /** Returns at once for the loaded language. A call during the download waits for the same download. */
  async ensureReady(lang: string, progress: (text: string) => void): Promise<void> {
    const engine = this.#engine?.lang === lang ? this.#engine : this.#begin(lang);
    if (engine.model) return;
    progress(S.aivPreparingModel);
    try {
      engine.model = await engine.loading;
    } catch (error) {
      // A failed download is forgotten, so the next call tries again. If another language has
      // taken its place meanwhile, that engine must stay.
      if (engine === this.#engine) this.disposeEngine();
      throw error;
    }
    progress(S.aivLoadingModel);
  }

  /** Opens the microphone. Texts are trimmed and never empty. */
  async start({ onPartial, onFinal }: OfflineHearer): Promise<void> {
    const model = this.#engine?.model;
    if (!model || this.#running) return;
    const running = (this.#running = new AbortController());
    const worded = (hear: (text: string) => void) => (text: string) => {
      if (!running.signal.aborted && text.trim()) hear(text.trim());
    };
    try {
      await model.listen({ onPartial: worded(onPartial), onFinal: worded(onFinal) }, running.signal);
    } catch (error) {
      if (running.signal.aborted) return;
      // Otherwise #running would stay set, and the next start would return without opening the
      // microphone.
      this.stop();
      throw error;
    }
  }

  /** Closes the microphone. The model stays loaded. */
  stop() {
    this.#running?.abort();
    this.#running = undefined;
  }

  disposeEngine() {
    this.stop();
    this.#engine?.life.abort();
    this.#engine = undefined;
  }

  #begin(lang: string): Engine {
    // The old engine goes even if the new language turns out to have no model.
    this.disposeEngine();
    const archive = settings.speechModelsUrl && archives.get(lang);
    if (!archive) throw new Error(`There is no speech model for ${lang}`);
    const life = new AbortController();
    return (this.#engine = {
      lang,
      life,
      loading: this.#load(settings.speechModelsUrl + archive, life.signal),
    });
  }
}
