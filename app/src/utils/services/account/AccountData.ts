import { sessionKeys, type OrvantaClient } from "@kestrin/client";
import type { OfflineCache } from "../cloud/OfflineCache";
import { isKeyUnderWay } from "../storage/keyUnderWay";
import type { OvSecureStorage } from "../storage/OvSecureStorage";
import { isCopyKey, isPhoneKey } from "./storedKeys";

const owner = "kestrin_account";
/** Set while somebody signs out. */
const leaving = "ks_leaving";

/** The data of an account on this device, in storage and in memory. */
export class AccountData {
  readonly #storage: OvSecureStorage;
  readonly #offlineCache: Pick<OfflineCache, "clear"> | undefined;
  readonly #clearers: (() => unknown)[] = [];
  readonly #removers: (() => unknown)[] = [];

  constructor(storage: OvSecureStorage, offlineCache?: Pick<OfflineCache, "clear">) {
    this.#storage = storage;
    this.#offlineCache = offlineCache;
  }

  /** Deletes cached data in the moment that a stay ends: the next stay may read its own at once. */
  follow(client: Pick<OrvantaClient, "stay" | "getAuthUser">) {
    client.stay.addEventListener("abort", () => {
      this.follow(client);
      // At a start there is no user until the stored session is read, and the cached data is theirs.
      if (client.getAuthUser()) void this.#deleteCopies();
    });
  }

  #deleteCopies() {
    return Promise.allSettled([this.#storage.deleteItems(isCopyKey), this.#offlineCache?.clear()]);
  }

  /** For what a service shows of the account outside of its memory, which is cleared with the stay. */
  onClear(clear: () => unknown) {
    this.#clearers.push(clear);
  }

  /** For files of the account: like its settings they outlast a change of site and an expired session. */
  onRemove(remove: () => unknown) {
    this.#removers.push(remove);
  }

  /**
   * Called before an account's data is shown. First it removes what another account has left behind: its session ended
   * without a sign-out, a deletion failed, or a late answer was stored afterwards. The same user finds everything
   * again.
   */
  async belongsTo(userId: string) {
    if ((await this.owner()) === userId && !(await this.isLeaving())) return;
    // If something could not be deleted, the owner isn't changed, so that the deletion is tried again.
    if (await this.clear({ keep: sessionKeys })) await this.#storage.setItem(owner, userId);
  }

  /** The user whose data is on this phone, even after their session has expired. */
  owner() {
    return this.#storage.getItem(owner);
  }

  /** Stored first and deleted last, because the phone may end the app in between. */
  noteLeaving() {
    return this.#storage.setItem(leaving, "yes");
  }

  async isLeaving() {
    return (await this.#storage.getItem(leaving)) !== undefined;
  }

  /**
   * For a start, before anything is read. Without an owner, somebody has signed out, and what is still there was
   * written after that: by another window, or by something that was still under way.
   */
  async clearLeftovers() {
    if (await this.#storage.getItem(owner)) return;
    const names = await this.#storage.keys();
    if (names.includes(owner)) return;
    // A user who still has to set up a second factor is no owner yet. Without its key their authenticator is worthless.
    const isSigningIn = names.some((name) => sessionKeys.includes(name));
    const keys = isSigningIn ? names.filter(isKeyUnderWay) : [];
    await this.clear({ keep: [...sessionKeys, ...keys] });
  }

  /**
   * The user moves to another site of the company, or their session has expired: settings stay, cached server data
   * goes.
   */
  async clearCaches() {
    await Promise.allSettled([this.#deleteCopies(), ...this.#clearers.map(async (clear) => clear())]);
  }

  /** False if something could not be deleted. */
  async clear({ keep = [] as readonly string[] } = {}): Promise<boolean> {
    await this.clearCaches();
    const stays = (key: string) => isPhoneKey(key) || [owner, leaving, ...keep].includes(key);
    const results = await Promise.allSettled([
      this.#storage.deleteItems((key) => !stays(key)),
      ...this.#removers.map(async (remove) => remove()),
    ]);
    // Deleted last, so that a failed deletion is repeated at the next start or sign-in.
    const isClean = results.every(({ status }) => status === "fulfilled");
    if (isClean) await this.#storage.setItems({ [owner]: undefined, [leaving]: undefined });
    return isClean;
  }
}
