import type { WebSession } from "@/utils/services/brand/WebSession";
import { IslandFrame } from "./IslandFrame";

const limit = 3;

/** Keeps the pages of the islands that were shown last, so that a zone that comes back has them at once. */
export class AppIslandKeeper {
  /** From the one that was shown longest ago. */
  readonly #islands = new Map<string, IslandFrame>();
  readonly #store = Object.assign(document.createElement("div"), { hidden: true });

  /** The island of an address, which stands in `place` until `letGo` is called. */
  hold(url: string, session: Pick<WebSession, "serve">, place: Element) {
    if (!this.#store.isConnected) document.body.append(this.#store);
    const island = this.#islands.get(url) ?? new IslandFrame(url, session, this.#store);
    this.#islands.delete(url);
    this.#islands.set(url, island);
    const letGo = island.showIn(place);
    // Not at once: the other islands of a zone that comes back are just about to be held.
    queueMicrotask(() => this.#trim());
    return { island, letGo };
  }

  dispose() {
    for (const island of this.#islands.values()) island.release();
    this.#islands.clear();
    this.#store.remove();
  }

  #trim() {
    for (const [url, island] of this.#islands) {
      if (this.#islands.size <= limit || island.isShown) continue;
      island.release();
      this.#islands.delete(url);
    }
  }
}
