/**
 * For one thing that is switched on and off. An "off" waits for nothing, so on a slow line it can overtake the "on" that
 * it takes back, and a machine would run on. It therefore goes out once more when that "on" has been answered after it.
 */
export class OffWins {
  readonly #starting = new Set<Promise<unknown>>();
  #last = 0;

  /** `again` is for a way that tells people of what it sends. */
  async send<T>(on: boolean, send: () => Promise<T>, again: () => Promise<unknown> = send): Promise<T> {
    const own = ++this.#last;
    const sent = send();
    if (!on) {
      const answer = await sent;
      if (this.#starting.size > 0) void this.#repeat(own, again);
      return answer;
    }
    this.#starting.add(sent);
    return sent.finally(() => this.#starting.delete(sent));
  }

  async #repeat(own: number, again: () => Promise<unknown>) {
    await Promise.allSettled(this.#starting);
    if (own === this.#last) await again().catch(() => undefined);
  }
}
