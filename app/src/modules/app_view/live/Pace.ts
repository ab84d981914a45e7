/** Tells whether something has lately happened more than so many times. */
export class Pace {
  readonly #most: number;
  readonly #within: number;
  /** When it last happened, oldest first. */
  readonly #times: number[] = [];
  #highAt = -Infinity;

  constructor({ most, within }: { most: number; within: number }) {
    this.#most = most;
    this.#within = within;
  }

  note(now: number) {
    if (this.#times.push(now) <= this.#most) return;
    if (now - this.#times.shift()! < this.#within) this.#highAt = now;
  }

  /** Stays true for a while, so that it doesn't flip back and forth near the limit. */
  isHigh(now: number): boolean {
    return now - this.#highAt < this.#within;
  }
}
