import { createStore, type StoreApi } from "zustand/vanilla";
import type { PhoneMessages } from "./PhoneMessages";
import type { UnreadCount } from "./UnreadCount";

export interface PushStatus {
  /** Unknown until it has been read, and where messages can't come. */
  readonly allowed?: boolean;
  /** The platform and the brand backend both know this phone. */
  readonly registered: boolean;
  /** The brand backend can send messages. */
  readonly serverReady: boolean;
}

export const unregistered: PushStatus = { registered: false, serverReady: false };

interface Needs {
  readonly unread: UnreadCount;
  /** Its code stays out of the first download. */
  readonly loadMessages: (status: StoreApi<PushStatus>) => Promise<PhoneMessages>;
}

/** Messages from the servers, as pages see them. `PhoneMessages` deals with them from when it listens. */
export class NotificationService {
  readonly status = createStore<PushStatus>(() => unregistered);
  readonly #needs: Needs;
  #messages: Promise<PhoneMessages> | undefined;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  get unread() {
    return this.#needs.unread.store;
  }

  restore() {
    return this.#needs.unread.restore();
  }

  async listen() {
    this.#messages ??= this.#needs.loadMessages(this.status).catch((error: unknown) => {
      // A file that didn't come is asked for again the next time.
      this.#messages = undefined;
      throw error;
    });
    await (await this.#messages).listen();
  }

  /** Needs somebody signed in. */
  async init() {
    const counting = this.catchUp().catch(() => undefined);
    await (await this.#messages)?.init();
    await counting;
  }

  /** Reads again whether messages are allowed, and makes up for a registration that failed. */
  async refresh() {
    await (await this.#messages)?.refresh();
  }

  /** False when people have to allow it in the phone's settings, which are open then. */
  async turnOn() {
    return (await (await this.#messages)?.turnOn()) === true;
  }

  /** Again after a change of the language. */
  async nameChannels() {
    await (await this.#messages)?.nameChannels();
  }

  /** For a return to the app, which may also be its start or a sign-in. */
  catchUp() {
    return this.#needs.unread.catchUp();
  }

  updateNotificationsCount() {
    return this.#needs.unread.update();
  }

  /** While the token of the session still works. */
  async stop() {
    await (await this.#messages)?.stop();
  }

  /** Nothing of the account stays in sight. */
  async clear() {
    const clearing = this.#messages?.then((messages) => messages.clear());
    await Promise.allSettled([this.#needs.unread.clear(), clearing]);
  }
}
