import type { OvSecureStorage } from "../storage/OvSecureStorage";
import { isPhoneKey } from "./PhoneKey";

const owner = "kestrin_account";
/** Set while somebody signs out. */
const leaving = "ks_leaving";
const session = ["jwt_token", "refresh_token", "jwt_server"];
/** The key of an authenticator app that is being set up, under its name in `Unfinished`. */
const keyUnderWay = "ks_unfinished_authenticator_";
/**
 * Cached data of a server, and data waiting to be sent. The user is still known in another site, even after a start
 * without network.
 */
const isCopy = (name: string) =>
  /(?<!^kestrin_user)_cache$/.test(name) || ["kestrin_lan_endpoints", "kestrin_nfc_queue"].includes(name);

/** The data of an account on this device, in storage and in memory. */
export class AccountData {
  readonly #storage: OvSecureStorage;
  readonly #clearers: (() => unknown)[] = [];
  readonly #removers: (() => unknown)[] = [];

  constructor(storage: OvSecureStorage) {
    this.#storage = storage;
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
    if (await this.clear({ keep: session })) await this.#storage.setItem(owner, userId);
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
    const isSigningIn = names.includes("jwt_token");
    const keys = isSigningIn ? names.filter((name) => name.startsWith(keyUnderWay)) : [];
    await this.clear({ keep: [...session, ...keys] });
  }

  /**
   * The user moves to another site of the company, or their session has expired: settings stay, cached server data
   * goes.
   */
  async clearCaches() {
    const names = (await this.#storage.keys()).filter(isCopy);
    await Promise.allSettled([
      ...names.map((name) => this.#storage.deleteItem(name)),
      ...this.#clearers.map(async (clear) => clear()),
    ]);
  }

  /** False if something could not be deleted. */
  async clear({ keep = [] as readonly string[] } = {}): Promise<boolean> {
    await this.clearCaches();
    const names = (await this.#storage.keys()).filter(
      (key) => !isPhoneKey(key) && !keep.includes(key) && key !== owner && key !== leaving,
    );
    const results = await Promise.allSettled([
      ...names.map((key) => this.#storage.deleteItem(key)),
      ...this.#removers.map(async (remove) => remove()),
    ]);
    // Deleted last, so that a failed deletion is repeated at the next start or sign-in.
    const isClean = results.every(({ status }) => status === "fulfilled");
    if (isClean) await this.#storage.setItems({ [owner]: undefined, [leaving]: undefined });
    return isClean;
  }
}
