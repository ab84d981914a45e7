import type { OrvantaClient, OvStorage } from "@kestrin/client";
import { createStore } from "zustand/vanilla";

interface Needs {
  readonly client: Pick<OrvantaClient, "getNotificationService">;
  readonly storage: OvStorage;
  readonly showBadge: (count: number) => Promise<void>;
}

const key = "notifications_counter";

/** How many notifications wait to be read. A failed question leaves the last answer standing. */
export class UnreadCount {
  readonly store = createStore<{ readonly count: number }>(() => ({ count: 0 }));
  readonly #needs: Needs;
  #questions = 0;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /** The count of the last time, until the server tells a newer one. */
  async restore() {
    const question = this.#questions;
    const count = Number(await this.#needs.storage.getItem(key).catch(() => undefined));
    if (question === this.#questions && count > 0) this.store.setState({ count });
  }

  async update() {
    const question = ++this.#questions;
    const count = await this.#needs.client.getNotificationService().getUnreadNotificationsCount();
    if (question !== this.#questions) return;
    this.store.setState({ count });
    await Promise.allSettled([this.#needs.showBadge(count), this.#needs.storage.setItem(key, String(count))]);
  }

  async clear() {
    this.#questions++;
    this.store.setState({ count: 0 });
    await Promise.allSettled([this.#needs.showBadge(0), this.#needs.storage.deleteItem(key)]);
  }
}
