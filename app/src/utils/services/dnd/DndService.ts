import { StoredSetting, type SettingNeeds } from "../StoredSetting";
import { isQuiet, quietHours, readDnd, type DndConfig } from "./DndConfig";

/** Do-not-disturb of this phone. The brand backend has the account's own quiet hours. */
export class DndService extends StoredSetting<DndConfig> {
  constructor(needs: SettingNeeds) {
    super("ks_dnd_config", readDnd, needs);
  }

  get isActive() {
    return isQuiet(this.config.getState(), new Date());
  }

  get hours() {
    return quietHours(this.config.getState());
  }

  /** Ends the quiet time. The tap for it may come hours later, and start the app. */
  async endQuiet() {
    await this.init();
    if (this.isActive) await this.update({ enabled: false });
  }
}
