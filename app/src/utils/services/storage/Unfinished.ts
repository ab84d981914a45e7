import type { AuthUser, OvStorage } from "@kestrin/client";
import * as read from "@/utils/read";
import { readJson } from "@/utils/readJson";
import { isServerTimeKnown, serverNow } from "@/utils/serverTime";
import { perStay, type OfStay } from "../account/perStay";

export const unfinishedPrefix = "ks_unfinished";

type Finish = (kept: unknown) => Promise<unknown>;

interface Needs {
  readonly storage: OvStorage;
  readonly client: OfStay["client"] & {
    /** Undefined during a sign-in. */
    getAuthUser(): Pick<AuthUser, "userId" | "customerId"> | undefined;
  };
}

/**
 * Stores what was under way when the phone ended the app, for the next start. It is encrypted, belongs to one user in
 * one site, expires, and is deleted when the user signs out. Commands to devices are never stored here: by then they
 * are outdated.
 */
export class Unfinished {
  readonly #needs: Needs;
  readonly #finish = new Map<string, Finish>();
  /** The state of the current stay in this run of the app. */
  readonly #visit = perStay(() => ({
    /** Still under way, or left for the next start. */
    begun: new Set<string>(),
    finishing: new Set<string>(),
  }));

  /** Deletes what nobody has come back to in time. */
  readonly #forgetOld = perStay(async ({ storage }: Needs) => {
    if (!isServerTimeKnown()) return;
    for (const name of await storage.keys().catch(() => [])) {
      if (!name.startsWith(unfinishedPrefix)) continue;
      const { until } = read.object(readJson(await storage.getItem(name)));
      if ((read.decimal(until) ?? 0) <= serverNow()) await storage.deleteItem(name).catch(console.error);
    }
  });

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  get stay() {
    return this.#needs.client.stay;
  }

  /** Replaces a stored entry of the same kind. */
  async keep(kind: string, data: unknown, milliseconds: number, name = this.nameOf(kind)) {
    this.#visit(this.#needs).begun.add(kind);
    await this.#needs.storage.setItem(name, JSON.stringify({ until: serverNow() + milliseconds, data }));
  }

  done(kind: string) {
    return this.#needs.storage.deleteItem(this.nameOf(kind));
  }

  /** The stored entry of the current user. It stays until it is `done`. */
  async left(kind: string): Promise<unknown> {
    const { until, data } = read.object(readJson(await this.#needs.storage.getItem(this.nameOf(kind))));
    return (read.decimal(until) ?? 0) > serverNow() ? data : undefined;
  }

  /**
   * Work that is safe to repeat is finished without a question; for the rest `finish` asks. If it fails, it is tried
   * again at the next return to the app; if it gives false, at the next start.
   */
  onReturn(kind: string, finish: Finish) {
    this.#finish.set(kind, finish);
  }

  /** Once somebody is signed in and the app is unlocked, and at every return to it. */
  async takeUp() {
    await this.#forgetOld(this.#needs);
    await Promise.all([...this.#finish].map(([kind, finish]) => this.#takeUp(kind, finish)));
  }

  async #takeUp(kind: string, finish: Finish) {
    const { stay } = this;
    const { begun, finishing } = this.#visit(this.#needs);
    if (begun.has(kind) || finishing.has(kind)) return;
    finishing.add(kind);
    try {
      const kept = await this.left(kind);
      if (kept === undefined || stay.aborted) return;
      const isDone = (await finish(kept)) !== false;
      // Work that was aborted because its user signed out isn't done.
      if (stay.aborted) return;
      if (isDone) await this.done(kind);
      else begun.add(kind);
    } catch (error) {
      begun.delete(kind);
      console.error("not finished yet:", error);
    } finally {
      finishing.delete(kind);
    }
  }

  /** Includes the site, because work of one site must not be finished in another. */
  nameOf(kind: string) {
    const { userId, customerId } = this.#needs.client.getAuthUser() ?? {};
    return [unfinishedPrefix, kind, userId, customerId].filter(Boolean).join("_");
  }
}
