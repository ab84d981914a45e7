const QUIET_FOR = 30_000;
const ANSWER_WITHIN = 15_000;

/**
 * Detects a dead connection. A lost network often closes no socket, and a page can't send a ping: so a server that has
 * been silent for a while is asked something, and the connection is given up if the answer takes too long.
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

  /** The timeout counts from the oldest open question: further ones don't extend it. */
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
