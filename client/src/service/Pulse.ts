const QUIET_FOR = 30_000;
const ANSWER_WITHIN = 15_000;

/**
 * Tells a quiet connection from a dead one. A lost network often closes nothing, and a page can't send a ping: so
 * a server that has been quiet is asked something, and one that owes an answer for too long is given up.
 */
export class Pulse {
  readonly #ask: () => void;
  readonly #giveUp: () => void;
  #timer: ReturnType<typeof setTimeout> | undefined;
  #isWaiting = false;
  #heardAt = 0;

  constructor({ ask, giveUp }: { readonly ask: () => void; readonly giveUp: () => void }) {
    this.#ask = ask;
    this.#giveUp = giveUp;
  }

  /** Frames come many times a second, so the timer isn't set anew for each. */
  heard() {
    this.#heardAt = performance.now();
    if (this.#timer !== undefined && !this.#isWaiting) return;
    this.stop();
    this.#askWhenQuiet();
  }

  /** The oldest open question counts: more of them win no time. */
  asked() {
    if (this.#isWaiting) return;
    this.stop();
    this.#isWaiting = true;
    this.#timer = setTimeout(this.#giveUp, ANSWER_WITHIN);
  }

  stop() {
    clearTimeout(this.#timer);
    this.#timer = undefined;
    this.#isWaiting = false;
  }

  #askWhenQuiet() {
    const left = this.#heardAt + QUIET_FOR - performance.now();
    this.#timer = left > 0 ? setTimeout(() => this.#askWhenQuiet(), left) : undefined;
    if (left <= 0) this.#ask();
  }
}
