import type { OvStorage } from "@kestrin/client";
import * as read from "@/utils/read";
import { readJson } from "@/utils/readJson";

type Finish = (kept: unknown) => Promise<unknown>;

interface Needs {
  readonly storage: OvStorage;
  /** Nobody yet, for what a sign-in needs. */
  readonly userId: () => string | undefined;
}

const nameOf = (kind: string) => `ks_unfinished_${kind}`;

/**
 * What was under way when the phone ended the app, for the next start. It is encrypted, belongs to one user, has an
 * end, and goes when its user signs out. A command to a device is never kept here: its moment has passed.
 */
export class Unfinished {
  readonly #needs: Needs;
  /** Still under way, or for the next start. */
  readonly #ofThisRun = new Set<string>();
  readonly #finishing = new Set<string>();
  readonly #finish = new Map<string, Finish>();

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /** Replaces what was kept of the same kind. */
  async keep(kind: string, data: unknown, milliseconds: number) {
    this.#ofThisRun.add(kind);
    const entry = { user: this.#needs.userId(), until: Date.now() + milliseconds, data };
    await this.#needs.storage.setItem(nameOf(kind), JSON.stringify(entry));
  }

  done(kind: string) {
    return this.#needs.storage.deleteItem(nameOf(kind));
  }

  /** What was kept for whoever is here now. It stays until it is `done`. */
  async left(kind: string): Promise<unknown> {
    const entry = read.object(readJson(await this.#needs.storage.getItem(nameOf(kind))));
    const isOurs = entry["user"] === this.#needs.userId();
    return isOurs && (read.decimal(entry["until"]) ?? 0) > Date.now() ? entry["data"] : undefined;
  }

  /**
   * What is safe to repeat is finished without a question; for the rest `finish` asks. Where it fails it is tried again
   * at the next return to the app, where it gives false at the next start.
   */
  onReturn(kind: string, finish: Finish) {
    this.#finish.set(kind, finish);
  }

  /** Once somebody is signed in and the app is unlocked, and at every return to it. */
  async takeUp() {
    await Promise.all([...this.#finish].map(([kind, finish]) => this.#takeUp(kind, finish)));
  }

  async #takeUp(kind: string, finish: Finish) {
    if (this.#ofThisRun.has(kind) || this.#finishing.has(kind)) return;
    this.#finishing.add(kind);
    try {
      const kept = await this.left(kind);
      if (kept === undefined) return;
      if ((await finish(kept)) === false) this.#ofThisRun.add(kind);
      else await this.done(kind);
    } catch (error) {
      this.#ofThisRun.delete(kind);
      console.error("not finished yet:", error);
    } finally {
      this.#finishing.delete(kind);
    }
  }
}
