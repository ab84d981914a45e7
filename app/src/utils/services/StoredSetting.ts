import type { OvStorage } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import type { OverlayService } from "@/config/themes/overlay/overlay";
import { S } from "@/generated/S";
import { readJson } from "@/utils/readJson";

export interface SettingNeeds {
  readonly storage: OvStorage;
  readonly overlay: Pick<OverlayService, "showErrorNotification">;
}

/** A setting of this phone that holds at once and outlives the app. The defaults stand until it has been read. */
export class StoredSetting<Config extends object> {
  readonly config;
  readonly #key: string;
  readonly #read: (json: unknown) => Config;
  readonly #needs: SettingNeeds;
  #isChosen = false;

  constructor(key: string, read: (json: unknown) => Config, needs: SettingNeeds) {
    this.#key = key;
    this.#read = read;
    this.#needs = needs;
    this.config = createStore<Config>(() => read(undefined));
  }

  async init() {
    const stored = readJson(await this.#needs.storage.getItem(this.#key).catch(() => undefined));
    // What people choose while it is being read is newer.
    if (stored !== undefined && !this.#isChosen) this.config.setState(this.#read(stored), true);
  }

  async update(config: Config) {
    this.#isChosen = true;
    this.config.setState(config, true);
    await this.#needs.storage
      .setItem(this.#key, JSON.stringify(config))
      .catch(() => this.#needs.overlay.showErrorNotification(S.kpNotKept));
  }
}
