import type { OrvantaClient, OvStorage } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import { passedSince } from "@/utils/passedSince";
import type { CopyKey } from "../account/storedKeys";

interface Needs {
  readonly client: Pick<OrvantaClient, "getNotificationService">;
  readonly storage: OvStorage;
  readonly showBadge: (count: number) => Promise<void>;
}

const key: CopyKey = "notifications_counter";
const aMoment = 30_000;
const seldom = 3000;

/** The number of unread notifications. After a failed request the last number stays. */
export class UnreadCount {
  readonly store = createStore<{ readonly count: number }>(() => ({ count: 0 }));
  readonly #needs: Needs;
  #questions = 0;
  /** The question whose answer shows. */
  #shown = 0;
  #askedAt = -Infinity;
  #soon: ReturnType<typeof setTimeout> | undefined;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /** The stored count, until the server sends a newer one. */
  async restore() {
    const question = this.#questions;
    const count = Number(await this.#needs.storage.getItem(key).catch(() => undefined));
    if (question === this.#questions && count > 0) this.store.setState({ count });
  }

  /** Unless it was requested just now. */
  async catchUp() {
    if (passedSince(this.#askedAt) > aMoment) await this.update();
  }

  /** For each message that arrives: the first updates the count at once, further ones only now and then. */
  updateSoon() {
    const wait = Math.max(0, seldom - passedSince(this.#askedAt));
    this.#soon ??= setTimeout(() => {
      this.#soon = undefined;
      void this.update().catch(() => undefined);
    }, wait);
  }

  async update() {
    const question = ++this.#questions;
    this.#askedAt = Date.now();
    const asked = this.#needs.client.getNotificationService().getUnreadNotificationsCount();
    const count = await asked.catch((error: unknown) => {
      this.#askedAt = -Infinity;
      throw error;
    });
    // On a slow line the next question comes before the answer. Each shows, unless a newer one does already.
    if (question < this.#shown) return;
    this.#shown = question;
    this.store.setState({ count });
    await Promise.allSettled([this.#needs.showBadge(count), this.#needs.storage.setItem(key, String(count))]);
  }

  async clear() {
    clearTimeout(this.#soon);
    this.#soon = undefined;
    this.#shown = ++this.#questions;
    this.#askedAt = -Infinity;
    this.store.setState({ count: 0 });
    await this.#needs.showBadge(0).catch(() => undefined);
  }
}
