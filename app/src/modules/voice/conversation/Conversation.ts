/*
 * Runs a spoken exchange as a loop of steps: a turn of listening yields words, these go to the
 * assistant with the history, the answer is spoken, and listening starts again. A new step first
 * aborts the signal of the one before, which ends its timers, microphone or speech, and code that
 * resumes after an await checks its own signal before it goes on. Trouble with hearing and
 * repeated silence lead to a pause, which a tap ends. The store holds what the screen shows, while
 * history, device and counters stay private.
 */
import { createStore } from "zustand/vanilla";
import { S } from "@/generated/S";
import type { Utterance } from "@/platform/speech/speak";
import type { DeviceLite } from "@/utils/services/brand/DeviceLite";
import type { Levels } from "../buddy/Pose";
import type { Answer, ExecutedAction, Message } from "./askAssistant";
import type { SpeechInput, Heard } from "./SpeechInput";
import { langTag, type VoiceSettings } from "./voiceSettings";

export interface ConversationState {
  readonly phase: "listening" | "thinking" | "speaking" | "paused";
  /** What was recognised, the answer, or a notice. */
  readonly content: string;
  /** What the assistant did for the last answer. */
  readonly actions: readonly ExecutedAction[];
  /**
   * Set by an answer without failure that has at least one action, until it is spoken or the
   * conversation pauses.
   */
  readonly happy: boolean;
  /**
   * Stays after a failed answer, even while listening, until a tap or the next question.
   */
  readonly sad: boolean;
  readonly voice: VoiceSettings;
}

interface Needs {
  readonly speechInput: SpeechInput;
  readonly ask: (messages: readonly Message[], device: DeviceLite | undefined) => Promise<Answer>;
  /**
   * Resolves to false if the text wasn't read aloud, which keeps the answer on screen.
   */
  readonly speak: (utterance: Utterance) => Promise<boolean>;
}

/**
 * Counted in messages, so these are ten questions with their answers.
 */
const remembered = 20;
/**
 * The voice gets no more characters than this, but the screen shows the whole answer.
 */
const longestSpeech = 600;
const restingMouth = 0.12;

/** Listens, asks, speaks, and listens again. Each step has a signal, which the next one aborts. */
export class Conversation {
  readonly state = createStore<ConversationState>(() => ({
    phase: "paused",
    content: "",
    actions: [],
    happy: false,
    sad: false,
    voice: { lang: "auto", engine: "google" },
  }));
  /** Outside the state: they change many times a second, and only the mascot reads them. */
  readonly levels = { talk: 0, listen: 0 } satisfies Levels;
  readonly #needs: Needs;
  #step = new AbortController();
  #history: readonly Message[] = [];
  #device: DeviceLite | undefined;
  /**
   * Turns without words since the last words or the last start. The second one pauses, so silence
   * doesn't keep the microphone in use for ever.
   */
  #emptyTurns = 0;
  #stuckTurns = 0;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  async start() {
    this.#emptyTurns = this.#stuckTurns = 0;
    const signal = this.#nextStep();
    const canHear = await this.#needs.speechInput.canHear(this.state.getState().voice);
    // A pause or another tap may have come during the check, and its step is the current one then.
    if (signal.aborted) return;
    if (canHear) this.#listen(100);
    else this.pause(S.aivNoStt);
  }

  setVoice(voice: VoiceSettings) {
    this.state.setState({ voice });
    // A running turn keeps the voice it began with, so it is replaced. In the other phases the
    // next turn reads the new voice itself.
    if (this.state.getState().phase === "listening") this.#listen(150);
  }

  /** The device that "it" means to the assistant. */
  setDevice(device: DeviceLite | undefined) {
    this.#device = device;
  }

  /** Called for a tap on the mascot. */
  poke() {
    this.state.setState({ sad: false });
    // Read once, because #listen changes the phase immediately: with a fresh read, the tap that
    // interrupts speech would also try to finish the new turn.
    const { phase } = this.state.getState();
    if (phase === "paused") void this.start();
    if (phase === "speaking") this.#listen(250);
    if (phase === "listening") this.#needs.speechInput.finish();
  }

  /** Frees the microphone and stops the speech. */
  pause(content = this.state.getState().content) {
    this.#nextStep();
    this.state.setState({ phase: "paused", content, happy: false });
  }

  close() {
    this.pause();
    // Unlike a pause, this lets go of the offline model too.
    this.#needs.speechInput.close();
  }

  #nextStep() {
    this.#step.abort();
    this.#step = new AbortController();
    return this.#step.signal;
  }

  #after(delay: number, signal: AbortSignal, run: () => void) {
    const clock = setTimeout(run, delay);
    signal.addEventListener("abort", () => clearTimeout(clock));
  }

  #listen(delay: number, content = "") {
    const signal = this.#nextStep();
    this.levels.listen = 0;
    this.state.setState({ phase: "listening", content });
    const turn = {
      signal,
      show: (text: string) => {
        // Progress of a model download can arrive after the turn was given up.
        if (!signal.aborted) this.state.setState({ content: text });
      },
      onLevel: (level: number) => void (this.levels.listen = level),
    };
    this.#after(delay, signal, () => {
      // An unexpected failure counts as a turn without words, so a repeated one ends in a pause
      // and not in an endless loop.
      void this.#needs.speechInput
        .hear(this.state.getState().voice, turn)
        .catch((): Heard => ({ words: "" }))
        .then((heard) => signal.aborted || this.#follow(heard));
    });
  }

  #follow(heard: Heard) {
    if ("trouble" in heard) {
      // The first stuck turn is tried again after 500 ms. A second one, with no other result
      // between them, pauses with a notice.
      if (heard.trouble === "stuck" && ++this.#stuckTurns < 2) return this.#listen(500);
      return this.pause(
        { stuck: S.aivEngineStuck, denied: S.aivMicNeeded, unavailable: S.aivNoStt }[heard.trouble],
      );
    }
    this.#stuckTurns = 0;
    const words = heard.words.trim();
    this.#emptyTurns = words ? 0 : this.#emptyTurns + 1;
    if (words) void this.#ask(words);
    else if (this.#emptyTurns < 2) this.#listen(250, this.#unspoken());
    else this.pause();
  }

  /** An answer that is still on screen because no voice could read it. */
  #unspoken() {
    const { content } = this.state.getState();
    return content === this.#history.at(-1)?.content ? content : "";
  }

  async #ask(words: string) {
    const signal = this.#nextStep();
    this.state.setState({ phase: "thinking", content: words, actions: [], happy: false, sad: false });
    const messages = [...this.#history, { role: "user", content: words } as const];
    const { text, actions, failed } = await this.#needs.ask(messages, this.#device);
    // With 20 remembered, a question and its answer make 22, and the oldest two go. This comes
    // before the check of the signal, so an answer that arrives during a pause is remembered as
    // well.
    this.#history = [...messages, { role: "model", content: text } as const].slice(-remembered);
    // Even if they have paused meanwhile, people should see what was done.
    if (signal.aborted && this.state.getState().phase !== "paused") return;
    const happy = !signal.aborted && !failed && actions.length > 0;
    this.state.setState({ content: text, actions, happy, sad: failed });
    // #say clears the happy face, so it gets 800 ms on screen first.
    if (!signal.aborted) this.#after(happy ? 800 : 0, signal, () => void this.#say(text));
  }

  async #say(text: string) {
    const signal = this.#nextStep();
    const { levels } = this;
    this.state.setState({ phase: "speaking", happy: false });
    // A word opens the mouth to at least 0.45, and it then closes by 0.18 every 70 ms. From 0.64
    // that gives 0.46, 0.28 and then 0.12, because 0.10 is below the resting value.
    const mouth = setInterval(() => (levels.talk = Math.max(restingMouth, levels.talk - 0.18)), 70);
    signal.addEventListener("abort", () => clearInterval(mouth));
    const isSpoken = await this.#needs.speak({
      text: text.slice(0, longestSpeech),
      lang: langTag(this.state.getState().voice.lang),
      onWord: () => (levels.talk = 0.45 + Math.random() * 0.55),
      signal,
    });
    // After an interruption the next step has already begun, and listening from here would abort
    // it.
    if (!signal.aborted) this.#listen(350, isSpoken ? "" : text);
  }
}
