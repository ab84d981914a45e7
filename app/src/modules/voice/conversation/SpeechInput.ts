import { S } from "@/generated/S";
import type { OfflineHearer } from "@/platform/speech/OfflineModel";
import type { Recogniser } from "@/platform/speech/Recogniser";
import { LocalStt } from "./LocalStt";
import { langTag, type VoiceSettings } from "./voiceSettings";

/** The result of listening. `words` may be empty. */
export type Heard = { readonly words: string } | { readonly trouble: "unavailable" | "denied" | "stuck" };

export interface Turn {
  /** Frees the microphone. It must also be aborted after a result. */
  readonly signal: AbortSignal;
  /** Shows what is recognised so far, or what is being waited for. */
  readonly show: (text: string) => void;
  readonly onLevel: (level: number) => void;
}

const watchdog = 7000;
const longestUtterance = 30_000;
const offlinePatience = 8000;

const offlineLang = ({ lang }: VoiceSettings) => (lang === "auto" ? "en_IN" : lang);
const usesLocal = (voice: VoiceSettings) => voice.engine === "local" && LocalStt.supports(offlineLang(voice));
const isDenial = (error: unknown) => error instanceof DOMException && error.name === "NotAllowedError";

/** Recognises one utterance, with the engine that suits the settings. */
export class SpeechInput {
  readonly #system: Pick<Recogniser, "prepare" | "listen">;
  readonly #local: LocalStt;
  #isPrepared = false;
  #finish: (() => void) | undefined;

  constructor(system: Pick<Recogniser, "prepare" | "listen">, local: LocalStt) {
    this.#system = system;
    this.#local = local;
  }

  /** The offline engine doesn't need the system's recogniser. */
  async canHear(voice: VoiceSettings): Promise<boolean> {
    return usesLocal(voice) || this.#hasSystem();
  }

  async hear(voice: VoiceSettings, turn: Turn): Promise<Heard> {
    this.#finish = undefined;
    if (usesLocal(voice)) {
      try {
        return await this.#hearLocally(offlineLang(voice), turn);
      } catch (error) {
        if (isDenial(error)) return { trouble: "denied" };
        turn.signal.throwIfAborted();
        turn.show(S.aivNoOfflineModel);
      }
    }
    if (!(await this.#hasSystem())) return { trouble: "unavailable" };
    turn.signal.throwIfAborted();
    return this.#hearBySystem(langTag(voice.lang), turn);
  }

  /** Called when people have finished: the turn ends with what was recognised. */
  finish() {
    this.#finish?.();
  }

  close() {
    this.#local.disposeEngine();
  }

  async #hasSystem() {
    return (this.#isPrepared ||= await this.#system.prepare());
  }

  #hearBySystem(locale: string | undefined, { signal, show, onLevel }: Turn) {
    return new Promise<Heard>((resolve) => {
      const clock = setTimeout(() => resolve({ trouble: "stuck" }), watchdog);
      const listening = this.#system.listen({
        locale,
        longest: longestUtterance,
        onSign: () => clearTimeout(clock),
        onWords: show,
        onLevel,
        onEnd: (words, fault) => resolve(fault === "denied" ? { trouble: "denied" } : { words }),
      });
      this.#finish = listening.stop;
      signal.addEventListener("abort", () => {
        clearTimeout(clock);
        listening.cancel();
      });
    });
  }

  async #hearLocally(lang: string, { signal, show, onLevel }: Turn) {
    await this.#local.ensureReady(lang, show);
    signal.throwIfAborted();
    return new Promise<Heard>((resolve, reject) => {
      let words = "";
      let clock: ReturnType<typeof setTimeout> | undefined;
      const finish = () => resolve({ words });
      signal.addEventListener("abort", () => {
        clearTimeout(clock);
        this.#local.stop();
      });
      const hearer: OfflineHearer = {
        onPartial(text) {
          clearTimeout(clock);
          show((words = text));
          onLevel(0.6);
        },
        onFinal: (text) => resolve({ words: text }),
      };
      // The wait for speech starts only here, because before that people may be asked for permission.
      const opened = () => {
        if (signal.aborted) return;
        show("");
        clock = setTimeout(finish, offlinePatience);
        this.#finish = finish;
      };
      this.#local.start(hearer).then(opened, reject);
    });
  }
}
