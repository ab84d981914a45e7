import type { OvStorage } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import type { OverlayService } from "@/config/themes/overlay/overlay";
import { S } from "@/generated/S";
import { readJson } from "@/utils/readJson";
import type { PhoneKey } from "./account/storedKeys";

export interface SettingNeeds {
  readonly storage: OvStorage;
  readonly overlay: Pick<OverlayService, "showErrorNotification">;
}

/** A setting of this phone that applies at once and is stored. Until it has been read, the defaults apply. */
export class StoredSetting<Config extends object> {
  readonly config;
  readonly #key: PhoneKey;
  readonly #read: (json: unknown) => Config;
  readonly #needs: SettingNeeds;
  /**
   * What people chose before the storage was read: it is newer than the stored values. Undefined once those are known.
   */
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

  /** Reads the storage, unless that has already worked. Rejects while it can't be read. */
  async load() {
    if (!this.#early) return;
    const stored = readJson(await this.#needs.storage.getItem(this.#key));
    if (this.#early && stored !== undefined) this.config.setState({ ...this.#read(stored), ...this.#early });
    this.#early = undefined;
  }

  /** Defaults must not overwrite a storage that hasn't been read. */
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
