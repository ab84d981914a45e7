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

  constructor({ ask, giveUp }: { readonly ask: () => void; readonly giveUp: () => void }) {
    this.#ask = ask;
    this.#giveUp = giveUp;
  }

  heard() {
    this.stop();
    this.#timer = setTimeout(this.#ask, QUIET_FOR);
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
    this.#isWaiting = false;
  }
}
