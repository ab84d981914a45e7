import { keepLandscape, keepScreenOn } from "@/platform/screen";
import { wallLock } from "@/platform/wallLock";
import * as read from "@/utils/read";
import { readJson } from "@/utils/readJson";
import type { OvSecureStorage } from "../storage/OvSecureStorage";
import { StoredSetting, type SettingNeeds } from "../StoredSetting";
import { readKiosk, type KioskConfig } from "./KioskConfig";

const key = "ks_kiosk_config";

/** The settings of a wall display, and their effects on the screen. */
export class KioskService extends StoredSetting<KioskConfig> {
  readonly #storage: OvSecureStorage;
  #wasWall = false;
  /** The settings, if there are any, could be read. */
  #isWhole = false;

  constructor(needs: SettingNeeds & { readonly storage: OvSecureStorage }) {
    super(key, readKiosk, needs);
    this.#storage = needs.storage;
    this.config.subscribe(() => void this.apply());
  }

  override async init() {
    await this.mayBeWall();
  }

  /** True also while the settings can't be read: the defaults that stand in for them would open the child lock. */
  async mayBeWall() {
    try {
      await this.load();
      const { wallMode } = read.object(readJson(await this.#storage.getItem(key)));
      this.#isWhole ||= typeof wallMode === "boolean" || !(await this.#storage.has(key));
    } catch {
      return true;
    }
    return !this.isSurelyNoWall();
  }

  /** Synchronous: also false while the settings haven't been read. */
  isSurelyNoWall() {
    return this.#isWhole && !this.config.getState().wallMode;
  }

  override async update(change: Partial<KioskConfig>) {
    if (await wallLock.passes()) await super.update(change);
  }

  /** Again after each return to the app: the phone forgets both while it is away. */
  async apply() {
    const { wallMode, keepAwake, lockLandscape } = this.config.getState();
    // Most phones never hang on a wall; for them there is nothing to undo.
    if (!wallMode && !this.#wasWall) return;
    this.#wasWall = wallMode;
    await Promise.allSettled([keepScreenOn(wallMode && keepAwake), keepLandscape(wallMode && lockLandscape)]);
  }
}
