import type { OvSecureStorage } from "../storage/OvSecureStorage";

/** Settings of this device. Every other key belongs to the account that is signed in. */
const deviceKeys = new Set([
  "orvantaApiEndpoint",
  "selectedRegion",
  "ks_dnd_config",
  "ks_kiosk_config",
  "ks_app_lock",
  "ks_app_review",
  "kestrin_wall_camera_url",
  "ai_voice_engine",
  "ai_voice_lang",
]);

const owner = "kestrin_account";

/** What the app keeps of an account on this device, in storage and in memory. */
export class AccountData {
  readonly #storage: OvSecureStorage;
  readonly #clearers: (() => unknown)[] = [];

  constructor(storage: OvSecureStorage) {
    this.#storage = storage;
  }

  /** A service that remembers something of the account says here how to forget it. */
  onClear(clear: () => unknown) {
    this.#clearers.push(clear);
  }

  /**
   * Called before an account's data shows. Whatever another account left behind, because its session ended
   * without a sign-out or a deletion failed, goes first; the same person finds everything again.
   */
  async belongsTo(userId: string) {
    const before = await this.#storage.getItem(owner);
    if (before !== undefined && before !== userId) {
      await this.clear({ keep: ["jwt_token", "refresh_token", "jwt_server"] });
      // Something could not be deleted: the old mark stays, and with it the next try.
      if ((await this.#storage.getItem(owner)) !== undefined) return;
    }
    await this.#storage.setItem(owner, userId);
  }

  /** The same user goes on in another site of the company: settings stay, what the servers told goes. */
  async clearCaches() {
    await Promise.allSettled(this.#clearers.map(async (clear) => clear()));
  }

  async clear({ keep = [] as readonly string[] } = {}) {
    await this.clearCaches();
    const names = (await this.#storage.keys()).filter(
      (key) => !deviceKeys.has(key) && !keep.includes(key) && key !== owner,
    );
    const results = await Promise.allSettled(names.map((key) => this.#storage.deleteItem(key)));
    // The owner's mark goes last, so that a deletion that failed is made up for at the next sign-in.
    if (results.every(({ status }) => status === "fulfilled")) await this.#storage.deleteItem(owner);
  }
}
