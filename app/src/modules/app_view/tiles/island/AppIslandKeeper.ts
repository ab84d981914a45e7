import type { WebSession } from "@/utils/services/brand/WebSession";
import { IslandFrame } from "./IslandFrame";

const limit = 3;

/** Keeps the pages of the islands that were shown last, so that they are there at once when people return to a zone. */
export class AppIslandKeeper {
  /** The least recently shown is first. */
  readonly #islands = new Map<string, IslandFrame>();
  readonly #store = Object.assign(document.createElement("div"), { hidden: true });

  /** The island of an address, which stands in `place` until `letGo` is called. */
  hold(url: string, session: Pick<WebSession, "serve">, place: Element) {
    if (!this.#store.isConnected) document.body.append(this.#store);
    const island = this.#islands.get(url) ?? new IslandFrame(url, session, this.#store);
    this.#islands.delete(url);
    this.#islands.set(url, island);
    const letGo = island.showIn(place);
    // Deferred, because the other islands of the same zone are held in the same task.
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
