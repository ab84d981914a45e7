import type { OvStorage } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import { S } from "@/generated/S";
import type { BiometricKind, DeviceLock } from "@/platform/deviceLock";
import { onceSo } from "@/utils/onceSo";
import { passedSince } from "@/utils/passedSince";
import type { PhoneKey } from "../account/storedKeys";

interface Needs {
  readonly storage: OvStorage;
  readonly deviceLock: DeviceLock;
  /** Outside the encrypted storage, which may be lost. It only says that the lock is on. */
  readonly marks: Pick<Storage, "getItem" | "setItem" | "removeItem">;
  readonly hidePreview: (hide: boolean) => Promise<void>;
}

interface AppLockState {
  readonly enabled: boolean;
  readonly locked: boolean;
  /** The phone no longer has a lock of its own. */
  readonly isHelpless?: boolean;
}

const key: PhoneKey = "ks_app_lock";
const awayLimit = 30_000;

/** Asks for the phone's own lock when the app starts, and when it returns after some time. */
export class AppLockService {
  readonly state = createStore<AppLockState>(() => ({ enabled: false, locked: false }));
  readonly #needs: Needs;
  #awaySince: number | undefined;
  #unlocking: Promise<void> | undefined;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /** A setting that can't be read, or that the store has lost, means locked. */
  async init() {
    const { storage, marks } = this.#needs;
    const marked = marks.getItem(key) !== null;
    const stored = await storage.getItem(key).catch(() => "unreadable");
    const enabled = stored === undefined ? marked : stored !== "off";
    this.state.setState({ enabled, locked: enabled });
    if (enabled) this.#hidePreview(true);
  }

  isDeviceSupported(): Promise<boolean> {
    return this.#needs.deviceLock.isSupported().catch(() => false);
  }

  availableBiometrics(): Promise<readonly BiometricKind[]> {
    return this.#needs.deviceLock.biometrics().catch(() => []);
  }

  /** False if the user didn't authenticate, and nothing changed. */
  async setEnabled(enabled: boolean): Promise<boolean> {
    try {
      await this.#needs.deviceLock.authenticate(enabled ? S.lckConfirmOn : S.lckConfirmOff);
      await this.#keep(enabled);
      return true;
    } catch {
      return false;
    }
  }

  /** Several calls share one question. */
  unlock(): Promise<void> {
    return (this.#unlocking ??= this.#needs.deviceLock
      .authenticate(S.lckUnlockReason)
      .then(() => this.state.setState({ locked: false, isHelpless: false }))
      .catch(async () => this.state.setState({ isHelpless: !(await this.isDeviceSupported()) }))
      .finally(() => (this.#unlocking = undefined)));
  }

  /** Also true before a return that will lock: the tag or link that brings the app back is handled first. */
  get isShut(): boolean {
    const { enabled, locked } = this.state.getState();
    return locked || (enabled && this.#wasAwayLong());
  }

  #wasAwayLong() {
    return this.#awaySince !== undefined && passedSince(this.#awaySince) >= awayLimit;
  }

  /** For anything that must not happen behind the lock. */
  whenUnlocked(): Promise<void> {
    return onceSo(() => !this.isShut, this.state.subscribe);
  }

  /** Nothing is left to protect. On a phone that has lost its own lock, nobody could ever unlock the app again. */
  async afterSignOut() {
    this.state.setState({ locked: false });
    if (this.state.getState().enabled && !(await this.isDeviceSupported())) await this.#keep(false);
  }

  /** The app left the screen. */
  left() {
    this.#awaySince ??= Date.now();
  }

  /** It is on screen again. */
  returned() {
    const locked = this.isShut;
    this.#awaySince = undefined;
    this.state.setState({ locked });
  }

  async #keep(enabled: boolean) {
    const { storage, marks } = this.#needs;
    await storage.setItem(key, enabled ? "on" : "off");
    if (enabled) marks.setItem(key, "on");
    else marks.removeItem(key);
    this.state.setState({ enabled, locked: false });
    this.#hidePreview(enabled);
  }

  #hidePreview(hide: boolean) {
    void this.#needs.hidePreview(hide).catch(() => undefined);
  }
}
