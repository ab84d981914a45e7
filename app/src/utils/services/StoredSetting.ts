import type { OvStorage } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import type { OverlayService } from "@/config/themes/overlay/overlay";
import { S } from "@/generated/S";
import { readJson } from "@/utils/readJson";
import type { PhoneKey } from "./account/PhoneKey";

export interface SettingNeeds {
  readonly storage: OvStorage;
  readonly overlay: Pick<OverlayService, "showErrorNotification">;
}

/** A setting of this phone that holds at once and outlives the app. The defaults stand until it has been read. */
export class StoredSetting<Config extends object> {
  readonly config;
  readonly #key: PhoneKey;
  readonly #read: (json: unknown) => Config;
  readonly #needs: SettingNeeds;
  /** What people chose before the store could be read: it is newer than what lies there. Gone once that is known. */
  #early: Partial<Config> | undefined = {};

  constructor(key: PhoneKey, read: (json: unknown) => Config, needs: SettingNeeds) {
    this.#key = key;
    this.#read = read;
    this.#needs = needs;
    this.config = createStore<Config>(() => read(undefined));
  }

  async init() {
    await this.load().catch(() => undefined);
  }

  /** Reads the store unless that has worked before. Fails while it can't be read. */
  async load() {
    if (!this.#early) return;
    const stored = readJson(await this.#needs.storage.getItem(this.#key));
    if (this.#early && stored !== undefined) this.config.setState({ ...this.#read(stored), ...this.#early });
    this.#early = undefined;
  }

  /** The defaults that stand in for an unread store are never written over it. */
  async update(change: Partial<Config>) {
    const before = this.config.getState();
    for (const name in change)
      if (this.#early && change[name] !== before[name]) this.#early[name] = change[name];
    this.config.setState(change);
    try {
      await this.load();
      await this.#needs.storage.setItem(this.#key, JSON.stringify(this.config.getState()));
    } catch {
      this.#needs.overlay.showErrorNotification(S.kpNotKept);
    }
  }
}
