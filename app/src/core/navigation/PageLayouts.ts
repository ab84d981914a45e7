import { readMobileBasicInfo, type OvStorage, type PageLayout } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import type { Login } from "@/core/auth/Login";
import type { CopyKey } from "@/utils/services/account/storedKeys";

const key: CopyKey = "kestrin_page_layouts";

interface Needs {
  readonly login: Pick<Login, "state">;
  readonly storage: OvStorage;
}

/**
 * The layout of the navigation that the server defines for this account; empty if it leaves that to the app. Stored on
 * the device, so that nothing moves after a start when the server answers.
 */
export class PageLayouts {
  readonly pages = createStore<readonly PageLayout[]>(() => []);
  readonly #storage: OvStorage;

  constructor({ login, storage }: Needs) {
    this.#storage = storage;
    login.state.subscribe(({ mobileLoginInfo: now }, { mobileLoginInfo: before }) => {
      if (now && now !== before) void this.#take(now.pages ?? []);
    });
  }

  async init() {
    const text = await this.#storage.getItem(key).catch(() => undefined);
    try {
      if (text) this.pages.setState(readMobileBasicInfo({ pages: JSON.parse(text) }).pages ?? [], true);
    } catch {
      // The server sends it again.
    }
  }

  /** The next user's layout comes from the server. */
  clear() {
    this.pages.setState([], true);
  }

  async #take(pages: readonly PageLayout[]) {
    const text = JSON.stringify(pages);
    if (text === JSON.stringify(this.pages.getState())) return;
    this.pages.setState(pages, true);
    await this.#storage.setItem(key, text);
  }
}
