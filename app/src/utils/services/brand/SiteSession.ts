import {
  createTurns,
  isTokenValid,
  memoryStorage,
  OrvantaClient,
  OrvantaError,
  type OvStorage,
} from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import type { OverlayService } from "@/config/themes/overlay/overlay";
import { S } from "@/generated/S";
import { onForeground } from "@/platform/foreground";
import { serverNow } from "@/utils/serverTime";
import type { AccountData } from "../account/AccountData";
import type { CommunicationService } from "../communication/CommunicationService";
import { TakenBack } from "../device/Commands";
import type { SiteSessionHooks } from "../session/OvClientService";
import type { KestrinBackend } from "./KestrinBackend";
import { isMissing, isRefused, when } from "../failure/failureOf";
import {
  readGrant,
  readSiteChoices,
  siteStay,
  type SiteChoice,
  type SiteHere,
  type TokenPair,
} from "./sites";

const keeperEvery = 60_000;
const renewWhenLeft = 120_000;

interface Needs {
  readonly client: OrvantaClient;
  readonly backend: KestrinBackend;
  readonly fetch: typeof fetch;
  readonly storage: OvStorage;
  readonly accountData: Pick<AccountData, "clearCaches">;
  readonly events: CommunicationService;
  readonly overlay: Pick<OverlayService, "showInfoNotification">;
}

const unreachable = (cause: unknown) =>
  new OrvantaError("Unable to connect", { errorCode: "general", cause });

/**
 * Work in another site of the company. The platform client then has a token for that site, without a refresh token. The
 * user's own session is kept here: it renews that token and leads back.
 */
export class SiteSession implements SiteSessionHooks {
  /** The current site; undefined in the user's own. */
  readonly here = createStore<SiteHere | undefined>(() => undefined);
  readonly #needs: Needs;
  readonly #stay: ReturnType<typeof siteStay>;
  #home: TokenPair | undefined;
  /** The stay in which the current switch was requested: nobody who signs in later may be moved. */
  #asker: AbortSignal;
  readonly #turns = createTurns();
  #recovery: Promise<boolean> | undefined;
  #keeper: ReturnType<typeof setInterval> | undefined;

  constructor(needs: Needs) {
    this.#needs = needs;
    this.#asker = needs.client.stay;
    this.#stay = siteStay(needs.storage);
    needs.events.on("userLoaded", () => {
      if (!needs.client.getAccessToken()) this.#home = undefined;
      void this.#inTurn(() => this.#leaveWithUser());
    });
    onForeground(() => this.#keep());
  }

  isActive() {
    return this.here.getState() !== undefined;
  }

  /** The sites that the user may open. */
  async load(): Promise<SiteChoice[]> {
    const here = this.here.getState();
    const sites = readSiteChoices(await this.#needs.backend.get("/api/company/sites"));
    if (!here || here !== this.here.getState() || sites.length === 0) return sites;
    const now = sites.find(({ id }) => id === here.id);
    // It was deleted, or is closed to the user. Its token would still work for hours.
    if (!now) this.#leaveEnded(here);
    else if (now.name !== here.name) {
      this.here.setState({ id: now.id, name: now.name }, true);
      await this.#stay.keepSite(this.here.getState()!).catch(() => undefined);
    }
    return sites;
  }

  /** After a failure the user is where they were, and also if they have cancelled before the answer came. */
  enter(siteId: string, isWished = () => true): Promise<void> {
    return this.#inTurn(() => this.#enter(siteId, isWished));
  }

  /**
   * Acts on something whose site is unknown, such as the alarm of a message: in the current site, or else in the one
   * that knows it. The user stays where they are.
   */
  async whereverItIs<T>(act: (backend: KestrinBackend) => Promise<T>): Promise<T> {
    const { backend } = this.#needs;
    try {
      return await act(backend);
    } catch (error) {
      if (!isMissing(error)) throw error;
      for (const { id, current } of await this.load()) {
        const there = current ? undefined : await this.#visit(id);
        const done =
          there && (await act(backend.as(there)).then((result) => ({ result }), when(isMissing, undefined)));
        if (done) return done.result;
      }
      throw error;
    }
  }

  /** A client with a session in that site, or undefined if the user has no access. */
  async #visit(siteId: string) {
    const grant = await this.#askFor(siteId, this.#needs.backend).catch(when(isRefused, undefined));
    if (!grant) return undefined;
    return this.#clientFor({ token: grant.token });
  }

  /** False when there is no way back but to sign in again. Without a connection it fails and the site stays. */
  goHome(): Promise<boolean> {
    return this.#inTurn(() => this.#goHome());
  }

  /** Never fails. The client renews the token itself, so a start without network stays in the site. */
  async beforeClientInit() {
    const { client } = this.#needs;
    try {
      const stay = await this.#stay.read();
      await client.restore();
      if (stay?.site && this.#hasSiteToken()) {
        this.#home = stay.home;
        this.here.setState(stay.site, true);
        return;
      }
      // The app ended during a switch of sites.
      if (stay && this.#hasSiteToken())
        await client.setUserFromJwtToken(stay.home.token, stay.home.refreshToken, false);
      // It is unknown to which site the cached data belongs.
      if (stay) await this.#needs.accountData.clearCaches();
      await this.#stay.forget();
    } catch (error) {
      console.debug("sites: start-up check failed:", error);
    }
  }

  /** Calls that fail together share one recovery. It rejects if no server could be reached. */
  recover(): Promise<boolean> {
    return (this.#recovery ??= this.#recover().finally(() => (this.#recovery = undefined)));
  }

  async #recover() {
    if (!this.isActive()) return false;
    try {
      await this.#needs.client.refreshJwtToken();
      return true;
    } catch (error) {
      if (isRefused(error)) return false;
      throw error;
    }
  }

  /** The client's next session: a new token for the site, or the user's own session if the site is closed to them. */
  async renew() {
    const site = this.here.getState();
    if (!site || !this.#home) return undefined;
    try {
      const home = await this.#ownSession();
      const grant = await this.#askFor(site.id, this.#needs.backend.as(home)).catch((error: unknown) => {
        if (isRefused(error)) return undefined;
        throw error;
      });
      if (grant) return { token: grant.token };
    } catch (error) {
      if (isRefused(error)) return undefined;
      throw unreachable(error);
    }
    this.#leaveEnded(site);
    return this.#home;
  }

  #leaveEnded(site: SiteHere) {
    const leave = async () => {
      if (this.here.getState() === site) await this.#goHome({ ended: true });
    };
    // After the client has taken over the new session.
    setTimeout(() => void this.#inTurn(leave).catch(() => undefined));
  }

  /** Renews the site's token in time, also after the phone has slept. */
  startKeeper() {
    clearInterval(this.#keeper);
    if (!this.isActive()) return;
    this.#keeper = setInterval(() => this.#keep(), keeperEvery);
    this.#keep();
  }

  #keep() {
    const token = this.#needs.client.getAccessToken();
    if (!this.isActive() || !token || isTokenValid(token, serverNow() + renewWhenLeft)) return;
    // The next tick, or the next request, tries again.
    void this.#needs.client.refreshJwtToken().catch(() => undefined);
  }

  async #askFor(siteId: string, backend: KestrinBackend) {
    return readGrant(
      await backend.post(`/api/company/sites/${encodeURIComponent(siteId)}/session`, {}, "free"),
    );
  }

  async #enter(siteId: string, isWished: () => boolean) {
    const grant = await this.#askFor(siteId, this.#needs.backend);
    if (!isWished()) throw new TakenBack();
    if (!grant) throw new Error("The server did not give a session for that site.");
    if (grant.isHome) {
      await this.#install(grant);
      await this.#forget();
    } else await this.#goTo(grant);
  }

  async #goTo(grant: TokenPair & { readonly site: SiteHere }) {
    const { client } = this.#needs;
    const before = { token: client.getAccessToken(), refreshToken: client.getRefreshToken() };
    const { token } = before;
    if (token === undefined) throw new Error("Not signed in.");
    const wasHere = this.here.getState();
    this.#home ??= { ...before, token };
    try {
      // Stored first, so that the way back is known whatever happens.
      await this.#stay.begin(this.#home);
      await this.#install({ token: grant.token });
      await this.#stay.keepSite(grant.site);
    } catch (error) {
      if (!this.#asker.aborted || client.getAccessToken() === grant.token) {
        await client.setUserFromJwtToken(token, before.refreshToken).catch(() => undefined);
        if (wasHere) await this.#stay.keepSite(wasHere);
      }
      if (!wasHere) await this.#forget();
      throw error;
    }
    this.here.setState(grant.site, true);
    this.startKeeper();
  }

  async #goHome({ ended = false } = {}) {
    if (!this.#home) return false;
    try {
      await this.#ownSession();
    } catch (error) {
      if (!isRefused(error)) throw error;
      this.#needs.events.fire("sessionExpired");
      return false;
    }
    // Signed out in the meantime.
    if (!this.#home) return false;
    await this.#install(this.#home);
    await this.#forget();
    if (ended) this.#tellEnd();
    return true;
  }

  #tellEnd() {
    this.#needs.overlay.showInfoNotification(`${S.stEnded} ${S.stEndedBody}`);
  }

  /** For a sign-out: the user's own session, which is kept here, would otherwise stay valid at the server. */
  async endHome() {
    if (this.#home) await (await this.#ownSession()).logout();
  }

  /** In memory, separate from the app's own client. */
  async #clientFor({ token, refreshToken }: TokenPair) {
    const { client, fetch } = this.#needs;
    const { serverAddress } = client;
    const other = new OrvantaClient({ serverAddress, storage: memoryStorage(), fetch, now: serverNow });
    await other.setUserFromJwtToken(token, refreshToken, false);
    return other;
  }

  /** A client for the user's own session, with a token that works. */
  async #ownSession() {
    const kept = this.#home;
    if (!kept) throw new Error("Not signed in.");
    const own = await this.#clientFor(kept);
    if (own.isJwtTokenValid()) return own;
    await own.refreshJwtToken();
    const token = own.getAccessToken();
    if (token !== undefined && this.#home === kept) {
      this.#home = { token, refreshToken: own.getRefreshToken() };
      await this.#stay.keepHome(this.#home);
    }
    return own;
  }

  async #install({ token, refreshToken }: TokenPair) {
    this.#asker.throwIfAborted();
    await this.#needs.client.setUserFromJwtToken(token, refreshToken);
    await this.#needs.accountData.clearCaches();
  }

  async #forget() {
    clearInterval(this.#keeper);
    this.#home = undefined;
    await this.#stay.forget();
    this.here.setState(undefined, true);
  }

  /**
   * A user who signs out has left the site, and so has one who gets a session of their own, for instance by a new
   * password.
   */
  async #leaveWithUser() {
    if (!this.isActive() || this.#hasSiteToken()) return;
    await this.#forget();
    if (!this.#needs.client.getAccessToken()) return;
    await this.#needs.accountData.clearCaches();
    this.#tellEnd();
  }

  /** Only a site's session has no refresh token. */
  #hasSiteToken() {
    const { client } = this.#needs;
    return client.getAccessToken() !== undefined && client.getRefreshToken() === undefined;
  }

  /** One switch at a time. */
  #inTurn<T>(task: () => Promise<T>): Promise<T> {
    return this.#turns(() => {
      this.#asker = this.#needs.client.stay;
      return task();
    });
  }
}
