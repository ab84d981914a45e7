import { createStore } from "zustand/vanilla";
import { ksConfirm, showSnack } from "@/config/themes";
import type { Services } from "@/core/context/services";
import { onBackground } from "@/platform/foreground";
import type { Listening } from "@/platform/speech/Recogniser";
import { systemRecogniser } from "@/platform/speech/systemRecogniser";
import { currentLocale } from "@/utils/locale/locale";
import { voiceLocaleFor } from "../voiceWords";
import { carryOut, type Feedback } from "./carryOut";
import type { Catalog } from "./commandOf";
import { loadCatalog } from "./loadCatalog";

export interface VoiceControlState {
  /** "working": the words are recognised, but there is no result yet. */
  readonly phase: "preparing" | "unavailable" | "listening" | "working" | "idle";
  readonly heard: string;
  readonly feedback: Feedback | undefined;
}

const longestCommand = 8000;

/** Listens to one command at a time, from `open` until the function that it returns is called. */
export class VoiceControl {
  readonly state = createStore<VoiceControlState>(() => ({
    phase: "preparing",
    heard: "",
    feedback: undefined,
  }));
  readonly #services: Services;
  #locale: string | undefined;
  #listening: Listening | undefined;
  /** The number of the current turn. An earlier turn asks and starts nothing more, but finishes what it has started. */
  #turn = 0;

  constructor(services: Services) {
    this.#services = services;
  }

  open(): () => void {
    void this.#prepare(++this.#turn);
    const stopWatching = onBackground(() => {
      if (this.state.getState().phase !== "listening") return;
      this.#listening?.cancel();
      this.state.setState({ phase: "idle" });
    });
    return () => {
      this.#turn++;
      this.#listening?.cancel();
      stopWatching();
    };
  }

  listen() {
    const turn = ++this.#turn;
    const catalog = loadCatalog(this.#services);
    this.state.setState({ phase: "listening", heard: "", feedback: undefined });
    this.#listening = systemRecogniser.listen({
      locale: this.#locale,
      longest: longestCommand,
      onWords: (heard) => this.state.setState({ heard }),
      onEnd: (words, fault) => {
        if (fault) this.state.setState({ phase: fault === "denied" ? "unavailable" : "idle" });
        else void this.#handle(words, turn, catalog);
      },
    });
  }

  async #prepare(turn: number) {
    const isReady = await systemRecogniser.prepare();
    if (isReady) this.#locale = voiceLocaleFor(currentLocale(), await systemRecogniser.locales());
    if (turn !== this.#turn) return;
    if (isReady) this.listen();
    else this.state.setState({ phase: "unavailable" });
  }

  async #handle(words: string, turn: number, catalog: Catalog) {
    const isCurrent = () => turn === this.#turn;
    const show = (change: Partial<VoiceControlState>) => isCurrent() && this.state.setState(change);
    let isBegun = false;
    show({ phase: "working" });
    await carryOut(words, {
      services: this.#services,
      catalog,
      confirm: async (question) => isCurrent() && (await ksConfirm(question)) && isCurrent(),
      begin(message) {
        show({ phase: "idle", feedback: { message, ok: true } });
        return (isBegun = isCurrent());
      },
      tell(feedback) {
        show({ phase: "idle", feedback });
        // The sheet has closed or listens to the next command, and the last that people read was "Turning on".
        if (isBegun && !isCurrent() && !feedback.ok) showSnack(feedback.message);
      },
    });
    show({ phase: "idle" });
  }
}
