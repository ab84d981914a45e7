import { keepLandscape, keepScreenOn } from "@/platform/screen";
import { StoredSetting, type SettingNeeds } from "../StoredSetting";
import { readKiosk, type KioskConfig } from "./KioskConfig";

/** The settings of a wall display, and what they ask of the screen. */
export class KioskService extends StoredSetting<KioskConfig> {
  #wasWall = false;

  constructor(needs: SettingNeeds) {
    super("ks_kiosk_config", readKiosk, needs);
    this.config.subscribe(() => void this.apply());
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
