import type { OvSecureStorage } from "../storage/OvSecureStorage";
import { isPhoneKey } from "./PhoneKey";

const owner = "kestrin_account";
/** Somebody is signing out. */
const leaving = "ks_leaving";
const session = ["jwt_token", "refresh_token", "jwt_server"];
/** The key of an authenticator app that is being set up, as `Unfinished` keeps it. */
const keyUnderWay = "ks_unfinished_authenticator_";
/** What a server told, or was to be told. Who is here stays known in another site, also to a start without network. */
const isCopy = (name: string) =>
  /(?<!^kestrin_user)_cache$/.test(name) || ["kestrin_lan_endpoints", "kestrin_nfc_queue"].includes(name);

/** What the app keeps of an account on this device, in storage and in memory. */
export class AccountData {
  readonly #storage: OvSecureStorage;
  readonly #clearers: (() => unknown)[] = [];
  readonly #removers: (() => unknown)[] = [];

  constructor(storage: OvSecureStorage) {
    this.#storage = storage;
  }

  /** For what a service shows of the account outside its own memory, which ends with the stay. */
  onClear(clear: () => unknown) {
    this.#clearers.push(clear);
  }

  /** For files of the account: like its settings they outlast a change of site and an expired session. */
  onRemove(remove: () => unknown) {
    this.#removers.push(remove);
  }

  /**
   * Called before an account's data shows. Whatever another account left behind goes first: its session ended
   * without a sign-out, a deletion failed, or a late answer was kept after it. The same person finds everything again.
   */
  async belongsTo(userId: string) {
    if ((await this.owner()) === userId && !(await this.isLeaving())) return;
    // Without the new mark, what could not be deleted is tried again.
    if (await this.clear({ keep: session })) await this.#storage.setItem(owner, userId);
  }

  /** Whose data lies on this phone, also after their session has ended by itself. */
  owner() {
    return this.#storage.getItem(owner);
  }

  /** Noted first, and forgotten last: the phone may end the app in between. */
  noteLeaving() {
    return this.#storage.setItem(leaving, "yes");
  }

  async isLeaving() {
    return (await this.#storage.getItem(leaving)) !== undefined;
  }

  /**
   * For a start, before anything is read. Without the owner's mark somebody has signed out, and what is still there
   * was written after that: by another window, or by the end of something that was under way.
   */
  async clearLeftovers() {
    if (await this.#storage.getItem(owner)) return;
    const names = await this.#storage.keys();
    if (names.includes(owner)) return;
    // Whoever must set up a second step to get in has no mark yet. Without its key their authenticator is worthless.
    const isSigningIn = names.includes("jwt_token");
    const keys = isSigningIn ? names.filter((name) => name.startsWith(keyUnderWay)) : [];
    await this.clear({ keep: [...session, ...keys] });
  }

  /**
   * The same user goes on in another site of the company, or their session has ended by itself: settings stay, what the
   * servers told goes.
   */
  async clearCaches() {
    const names = (await this.#storage.keys()).filter(isCopy);
    await Promise.allSettled([
      ...names.map((name) => this.#storage.deleteItem(name)),
      ...this.#clearers.map(async (clear) => clear()),
    ]);
  }

  /** False when something could not be deleted. */
  async clear({ keep = [] as readonly string[] } = {}): Promise<boolean> {
    await this.clearCaches();
    const names = (await this.#storage.keys()).filter(
      (key) => !isPhoneKey(key) && !keep.includes(key) && key !== owner && key !== leaving,
    );
    const results = await Promise.allSettled([
      ...names.map((key) => this.#storage.deleteItem(key)),
      ...this.#removers.map(async (remove) => remove()),
    ]);
    // These go last, so that a deletion that failed is made up for at the next start or sign-in.
    const isClean = results.every(({ status }) => status === "fulfilled");
    if (isClean) await this.#storage.setItems({ [owner]: undefined, [leaving]: undefined });
    return isClean;
  }
}
