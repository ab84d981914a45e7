import { createTurns, isObject, type Account, type OrvantaClient } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import { closeLayers, coverLayers, uncoverLayers } from "@/config/themes/overlay/overlayStore";
import { fromBase64, toBase64 } from "@/platform/files/base64";
import { passedSince } from "@/utils/passedSince";
import { readJson } from "@/utils/readJson";
import type { OvSecureStorage } from "../storage/OvSecureStorage";

interface Tries {
  /** In a row. */
  readonly wrong: number;
  /** Tries before this time don't count. */
  readonly waitUntil: number;
}

interface Kept extends Tries {
  readonly salt: string;
  readonly hash: string;
  /** The user who has set it. Their password also opens the lock, even while somebody else is signed in. */
  readonly owner?: Account;
}

interface PinAnswer {
  /** Undefined if the try didn't count, because it wasn't checked. */
  readonly isRight?: boolean;
  /** Milliseconds until the next try. */
  readonly wait: number;
}

type Accounts = Pick<OrvantaClient, "account" | "isPassword" | "sendResetPasswordLink">;

const key = "ks_kiosk_pin";
const passwordKey = "ks_kiosk_password_tries";
// A PIN has few values: each guess must cost time, on a fast machine too.
const rounds = 600_000;
const freeTries = 5;
const firstWait = 30_000;
const longestWait = 3_600_000;

const waitAfter = (wrong: number) =>
  wrong < freeTries ? 0 : Math.min(firstWait * 2 ** (wrong - freeTries), longestWait);

/** The server locks an account after some wrong passwords, and a child must not cause that. */
const passwordsADay = 3;
const waitAfterPassword = (wrong: number) =>
  wrong === 0 ? 0 : wrong % passwordsADay === 0 ? 24 * 3_600_000 : firstWait;

const hashOf = async (pin: string, salt: string) => {
  const secret = await crypto.subtle.importKey("raw", new TextEncoder().encode(pin), "PBKDF2", false, [
    "deriveBits",
  ]);
  const how = { name: "PBKDF2", hash: "SHA-256", salt: fromBase64(salt), iterations: rounds };
  return toBase64(new Uint8Array(await crypto.subtle.deriveBits(how, secret, 256)));
};

/** The child lock of a wall display. Only this class sees the PIN, and it can't be read back. */
export class KioskPin {
  /** Somebody has entered the PIN and is in the settings: it isn't asked for again until they leave. */
  readonly isOpen = createStore(() => false);
  readonly #storage: OvSecureStorage;
  readonly #accounts: Accounts;
  /** The last known state. */
  #isSet = true;
  #stays = 0;
  #mailedAt = -Infinity;
  /** Only one check at a time, because many at once would count as a single try. */
  readonly #inTurn = createTurns();

  constructor(storage: OvSecureStorage, accounts: Accounts) {
    this.#storage = storage;
    this.#accounts = accounts;
  }

  /** Also true if it can't be read: a lock with a fault stays closed. */
  async isSet() {
    return (this.#isSet = await this.#storage.has(key).catch(() => true));
  }

  async set(pin: string) {
    const salt = toBase64(crypto.getRandomValues(new Uint8Array(16)));
    const owner = this.#accounts.account;
    await this.#keep({ salt, hash: await hashOf(pin, salt), owner, wrong: 0, waitUntil: 0 });
    this.#isSet = true;
  }

  async clear() {
    this.#mailedAt = -Infinity;
    await Promise.all([this.#storage.deleteItem(key), this.#storage.deleteItem(passwordKey)]);
    this.#isSet = false;
  }

  /** For a sign-out. The PIN is deleted with the account that has set it, and stays after any other. */
  async leave() {
    const { account } = this.#accounts;
    const owner = await this.#owner();
    if (owner.server === account.server && owner.userId === account.userId) await this.clear();
  }

  open() {
    uncoverLayers();
    this.isOpen.setState(true, true);
  }

  /**
   * Called while a page of the settings is shown, until it calls the returned function. The next such page may follow
   * directly.
   */
  stay() {
    this.#stays++;
    return () => {
      this.#stays--;
      queueMicrotask(() => this.#stays === 0 && this.isOpen.setState(false, true));
    };
  }

  /**
   * The person at the wall has left. Without a PIN there is nothing to lock. Layers in the settings return once the
   * lock is opened. Layers elsewhere are closed, because the next person must not enter the PIN for them.
   */
  async shut() {
    if (!this.isOpen.getState()) {
      if (await this.isSet()) closeLayers();
    } else if (this.#isSet) {
      // Right away: the touch that wakes a dark screen may hit something that the lock protects.
      coverLayers();
      this.isOpen.setState(false, true);
    }
  }

  /** The way out for a PIN that was forgotten or can't be read any more. */
  checkPassword(password: string): Promise<PinAnswer> {
    return this.#inTurn(() => this.#checkPassword(password));
  }

  /** The one that was sent within the hour will do: a child must not fill somebody's inbox. */
  async sendPasswordLink() {
    if (passedSince(this.#mailedAt) < longestWait) return;
    const { sub, server } = await this.#owner();
    if (sub) await this.#accounts.sendResetPasswordLink(sub, server);
    this.#mailedAt = Date.now();
  }

  check(pin: string): Promise<PinAnswer> {
    return this.#inTurn(() => this.#check(pin));
  }

  async #checkPassword(password: string): Promise<PinAnswer> {
    const kept = readJson(await this.#storage.getItem(passwordKey).catch(() => undefined));
    const { wrong, waitUntil } = (isObject(kept) ? kept : { wrong: 0, waitUntil: 0 }) as unknown as Tries;
    const wait = Math.min(waitUntil - Date.now(), waitAfterPassword(wrong));
    if (wait > 0) return { wait };
    const next = waitAfterPassword(wrong + 1);
    const keep = (tries: Tries) => this.#storage.setItem(passwordKey, JSON.stringify(tries));
    // Stored before the check: ending the app in between also counts as a try.
    await keep({ wrong: wrong + 1, waitUntil: Date.now() + next });
    try {
      const isRight = await this.#accounts.isPassword(password, await this.#owner());
      if (isRight) await this.#storage.deleteItem(passwordKey).catch(() => undefined);
      return { isRight, wait: isRight ? 0 : next };
    } catch (error) {
      await keep({ wrong, waitUntil });
      throw error;
    }
  }

  async #check(pin: string): Promise<PinAnswer> {
    const kept = await this.#read();
    if (!kept) return { isRight: false, wait: 0 };
    const longest = waitAfter(kept.wrong);
    const wait = Math.min(kept.waitUntil - Date.now(), longest);
    // The last try was made while the clock was ahead, which must not keep the lock closed until then.
    if (kept.waitUntil > Date.now() + longest) await this.#keep({ ...kept, waitUntil: Date.now() + longest });
    if (wait > 0) return { wait };
    if ((await hashOf(pin, kept.salt)) === kept.hash) {
      // If the counter can't be reset on a full phone, that is no reason to lock people out.
      if (kept.wrong > 0) await this.#keep({ ...kept, wrong: 0, waitUntil: 0 }).catch(() => undefined);
      return { isRight: true, wait: 0 };
    }
    const wrong = kept.wrong + 1;
    const next = waitAfter(wrong);
    await this.#keep({ ...kept, wrong, waitUntil: Date.now() + next });
    return { isRight: false, wait: next };
  }

  /** If the lock can't be read, the signed-in user counts as its owner. */
  async #owner() {
    const { account } = this.#accounts;
    const { owner = account } = (await this.#read()) ?? {};
    // Their address may have changed since, and their id may differ in another site.
    const isHere = owner.userId === account.userId || owner.sub === account.sub;
    return owner.server === account.server && isHere ? account : owner;
  }

  async #read(): Promise<Kept | undefined> {
    const kept = readJson(await this.#storage.getItem(key).catch(() => undefined));
    return isObject(kept) && typeof kept["salt"] === "string" && typeof kept["wrong"] === "number"
      ? (kept as unknown as Kept)
      : undefined;
  }

  #keep(kept: Kept) {
    return this.#storage.setItem(key, JSON.stringify(kept));
  }
}
