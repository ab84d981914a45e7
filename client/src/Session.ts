import { sessionExpired, toOrvantaError, unauthorized, type OrvantaError } from "./error/OrvantaError";
import { orAgain, orCallOff } from "./http/inTime";
import { createTurns } from "./http/inTurn";
import { send, type Fetch } from "./http/send";
import { claimsOf, isTokenValid } from "./model/jwt";
import { readAuthUser, readLoginResponse, type AuthUser } from "./model/login";
import type { TokenPair, TokenStorage } from "./storage/tokenStorage";

interface SignedIn extends TokenPair {
  readonly user?: AuthUser | undefined;
  /** Loaded from the storage: the tokens may have to be renewed, which needs a network. */
  readonly isStored?: true;
}

/** Short, because all requests wait for the new token. */
const renewWithin = 10_000;

/** No answer, a server that is starting or the page of a proxy or a public network says nothing about the token. */
const isRefusal = ({ replyStatus = 0, isFromPlatform }: OrvantaError) =>
  replyStatus === 401 || (isFromPlatform && [400, 403, 404].includes(replyStatus));

const originOf = (address: string) => (URL.canParse(address) ? new URL(address).origin : address);

/** Reads an expired token, too. */
const userIn = (token: string | undefined) =>
  isTokenValid(token, 0) ? readAuthUser(claimsOf(token)) : undefined;

/** In another site of the company, the same user sees other data. */
const isSameStay = (one: AuthUser | undefined, other: AuthUser | undefined) =>
  one?.userId === other?.userId && one?.customerId === other?.customerId;

/**
 * Returns new tokens for a session that came without a refresh token. `undefined` means that the session is over, a
 * failure that this is unknown.
 */
export type Renew = () => Promise<(TokenPair & { readonly token: string }) | undefined>;

interface Wishes {
  readonly renewSession?: Renew;
  readonly onNotKept?: () => void;
  readonly now?: () => number;
}

/** The token pair of one server. Each server has its own session, so that no token reaches another one. */
export class Session {
  readonly serverAddress: string;
  readonly #fetch: Fetch;
  readonly #storage: TokenStorage;
  readonly #wishes: Wishes;
  readonly #refreshInTurn = createTurns();
  #current: SignedIn = {};
  #stay = new AbortController();
  #ended = false;
  #restored: Promise<void> | undefined;
  /** The last renewal that got no answer. */
  #lost: { readonly at: number; readonly error: OrvantaError } | undefined;

  constructor(serverAddress: string, fetch: Fetch, storage: TokenStorage, wishes: Wishes) {
    this.serverAddress = serverAddress;
    this.#fetch = fetch;
    this.#storage = storage;
    this.#wishes = wishes;
  }

  get current() {
    return this.#current;
  }

  get stay() {
    return this.#stay.signal;
  }

  #become(next: SignedIn) {
    if (!isSameStay(this.#current.user, next.user)) {
      const former = this.#stay;
      this.#stay = new AbortController();
      // Code that stores something when it is aborted still needs the former user.
      former.abort(unauthorized());
    }
    this.#current = next;
  }

  /** A stored session has a user before it is renewed. */
  get hasBegun() {
    return this.#current.user !== undefined && !this.#current.isStored;
  }

  get hasValidToken() {
    return this.isValid(this.#current.token);
  }

  isValid(token: string | undefined): token is string {
    return isTokenValid(token, this.#wishes.now?.() ?? Date.now());
  }

  /** Only the server knows whether a refresh token is still valid: the clock here may be days off. */
  get canRefresh() {
    const { token, refreshToken } = this.#current;
    return refreshToken !== undefined || (token !== undefined && this.#wishes.renewSession !== undefined);
  }

  isOn(serverAddress: string) {
    return originOf(serverAddress) === originOf(this.serverAddress);
  }

  /** Takes up the stored tokens, once. A read that failed is tried again the next time. */
  restore(): Promise<void> {
    return (this.#restored ??= this.#restore());
  }

  async #restore() {
    try {
      const pair = await this.#storage.read(originOf(this.serverAddress));
      if (!this.#ended && !this.#current.token)
        this.#become({ ...pair, user: userIn(pair.token), isStored: true });
    } catch (failure) {
      this.#restored = undefined;
      throw failure;
    }
  }

  async keep({ token, refreshToken }: TokenPair & { readonly token: string }) {
    // The former server may answer a sign-in after the app has moved on to another.
    if (this.#ended) throw sessionExpired();
    const user = readAuthUser(claimsOf(token));
    this.#become({ token, refreshToken, user });
    const address = originOf(this.serverAddress);
    await this.#storage.write(address, this.#current).catch(async () => {
      // The session continues without being stored. The former user's tokens must not be loaded in its place.
      const former = await this.#storage.read(address).catch((): TokenPair => ({}));
      if (userIn(former.token)?.userId !== user.userId) await this.#storage.clear().catch(() => undefined);
      this.#wishes.onNotKept?.();
    });
  }

  async clear() {
    this.#become({});
    await this.#storage.clear();
  }

  /** Clears the tokens in memory. The storage belongs to the next session. */
  end() {
    this.#ended = true;
    this.#become({});
    // The stay that has just begun ends at once, since nobody can sign in here any more.
    this.#stay.abort(unauthorized());
  }

  /**
   * Each call refreshes once, with the refresh token that is current when its turn comes. A call that has already
   * waited through a renewal without an answer fails at once.
   */
  refresh(since = Date.now()): Promise<void> {
    return this.#refreshInTurn(async () => {
      if (this.#lost && since < this.#lost.at) throw this.#lost.error;
      const before = this.#current;
      try {
        // After a sign-out, a call that was still under way must not sign the user in again.
        if (!this.canRefresh) throw sessionExpired();
        const reply = await this.#exchange(before.refreshToken);
        // A sign-out or another sign-in in the meantime takes precedence.
        if (this.#current === before) await this.keep(reply);
        this.#lost = undefined;
      } catch (failure) {
        const error = toOrvantaError(failure);
        if (error.replyStatus === undefined) this.#lost = { at: Date.now(), error };
        if (isRefusal(error) && this.#current === before) {
          if (await this.#takeUpNewer(before)) return;
          // The user may have signed in again while the storage was read.
          if (this.#current === before) this.#become({});
          await this.#storage.clearToken(before.token);
        }
        throw error;
      }
    });
  }

  /** Another window of the browser may have renewed the session that they share, with a new password for instance. */
  async #takeUpNewer(before: SignedIn) {
    const { token, refreshToken } = await this.#storage.read(originOf(this.serverAddress));
    if (this.#current !== before || token === before.token || !this.isValid(token)) return false;
    const user = readAuthUser(claimsOf(token));
    if (!isSameStay(user, before.user)) return false;
    this.#become({ token, refreshToken, user });
    return true;
  }

  async #exchange(refreshToken: string | undefined) {
    if (refreshToken === undefined) {
      const renewed = await this.#wishes.renewSession?.();
      if (!renewed) throw sessionExpired();
      return renewed;
    }
    const request = { method: "POST", path: "/api/auth/token", body: { refreshToken } } as const;
    const ask = (signal: AbortSignal) =>
      send(this.#fetch, this.serverAddress, { ...request, config: { signal } });
    return readLoginResponse(await orAgain(() => orCallOff(renewWithin, ask)));
  }
}
