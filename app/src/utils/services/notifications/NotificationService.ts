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

/** Messages from the servers, as pages see them. */
export class NotificationService {
  readonly status = createStore<PushStatus>(() => unregistered);
  readonly unread: UnreadCount;
  readonly #load: Needs["loadMessages"];
  /** From when it listens. */
  messages: Promise<PhoneMessages> | undefined;

  constructor({ unread, loadMessages }: Needs) {
    this.unread = unread;
    this.#load = loadMessages;
  }

  async listen() {
    this.messages ??= this.#load(this.status).catch((error: unknown) => {
      // A file that didn't come is asked for again the next time.
      this.messages = undefined;
      throw error;
    });
    await (await this.messages).listen();
  }

  /** Needs somebody signed in. */
  async init() {
    const counting = this.unread.catchUp().catch(() => undefined);
    await (await this.messages)?.init();
    await counting;
  }

  /** While the token of the session still works. */
  async stop() {
    await (await this.messages)?.stop();
  }

  /** Nothing of the account stays in sight. */
  async clear() {
    await (await this.messages)?.clear();
  }
}
