import { createStore, type StoreApi } from "zustand/vanilla";
import type { PhoneMessages } from "./PhoneMessages";
import { unregistered, type PushStatus } from "./PushStatus";
import type { UnreadCount } from "./UnreadCount";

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
  /** Set once it listens. */
  messages: Promise<PhoneMessages> | undefined;

  constructor({ unread, loadMessages }: Needs) {
    this.unread = unread;
    this.#load = loadMessages;
  }

  async listen() {
    this.messages ??= this.#load(this.status).catch((error: unknown) => {
      // If the file failed to load, the next call requests it again.
      this.messages = undefined;
      throw error;
    });
    await (await this.messages).listen();
  }

  /** Requires a signed-in user. */
  async init() {
    const counting = this.unread.catchUp().catch(() => undefined);
    await (await this.messages)?.init();
    await counting;
  }

  /** Called while the session's token still works. */
  async stop() {
    await (await this.messages)?.stop();
  }

  /** Removes everything of the account from the screen. */
  async clear() {
    await (await this.messages)?.clear();
  }
}
