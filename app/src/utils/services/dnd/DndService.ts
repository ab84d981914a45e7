import { StoredSetting, type SettingNeeds } from "../StoredSetting";
import { isQuiet, quietHours, readDnd, type DndConfig } from "./DndConfig";

/** Do-not-disturb of this phone. The account's own quiet hours are kept by the brand backend. */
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

  /** Ends the quiet time. Whoever asks for it may come hours later, and start the app by that. */
  async endQuiet() {
    await this.init();
    if (this.isActive) await this.update({ enabled: false });
  }
}
