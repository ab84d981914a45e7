import { readMobileBasicInfo, type OvStorage, type PageLayout } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import type { Login } from "@/core/auth/Login";
import type { AccountData } from "@/utils/services/account/AccountData";

const key = "kestrin_page_layouts";

interface Needs {
  readonly login: Pick<Login, "state">;
  readonly storage: OvStorage;
  readonly accountData: Pick<AccountData, "onClear">;
}

/**
 * The layout of the navigation that the server defines for this account; empty if it leaves that to the app. Stored on
 * the device, so that nothing moves after a start when the server answers.
 */
export class PageLayouts {
  readonly pages = createStore<readonly PageLayout[]>(() => []);
  readonly #storage: OvStorage;

  constructor({ login, storage, accountData }: Needs) {
    this.#storage = storage;
    accountData.onClear(() => this.pages.setState([], true));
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

  async #take(pages: readonly PageLayout[]) {
    const text = JSON.stringify(pages);
    if (text === JSON.stringify(this.pages.getState())) return;
    this.pages.setState(pages, true);
    await this.#storage.setItem(key, text);
  }
}
