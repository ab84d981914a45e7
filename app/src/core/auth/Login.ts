import {
  createTurns,
  inTime,
  pause,
  readUser,
  type AuthUser,
  type LoginResponse,
  type OrvantaClient,
  type OvStorage,
  type RequestConfig,
  type TwoFaProviderType,
  type User,
} from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import { showErrorNotification, showInfoNotification } from "@/config/themes/overlay/overlay";
import { whileBusy } from "@/config/themes/overlay/whileBusy";
import { S } from "@/generated/S";
import { wallLock } from "@/platform/wallLock";
import { phoneLocale, showLocale } from "@/utils/locale/locale";
import { matchLocale } from "@/utils/locale/matchLocale";
import { onceSo } from "@/utils/onceSo";
import { mayPass } from "@/utils/services/failure/failureOf";
import type { AccountData } from "@/utils/services/account/AccountData";
import { siteStay } from "@/utils/services/brand/sites";
import type { CommunicationService } from "@/utils/services/communication/CommunicationService";
import { networkOr } from "@/utils/services/session/OvClientService";
import { SaveCalledOff } from "@/widgets/form/SaveCalledOff";
import { isFullyAuthenticated, signedOut, type LoginState } from "./LoginState";

const userCache = "kestrin_user_cache";
/** Timeout of each step that other parts of the app add to a sign-in or a sign-out. */
const patience = 5_000;
/** The pause before a retry doubles each time, up to the longest one. */
const firstPause = 10_000;
const longestPause = 60_000;
/** Timeout of a sign-in. An answer that comes later signs nobody in. */
const answerWithin = 30_000;

const finishedOrLate = (step: () => unknown) =>
  Promise.race([(async () => step())().catch(() => undefined), pause(patience)]);

type Wish = RequestConfig & { readonly signal: AbortSignal };

interface Needs {
  readonly client: OrvantaClient;
  readonly storage: OvStorage;
  readonly accountData: AccountData;
  readonly events: CommunicationService;
  readonly packageName: string;
}

/** Signs people in and out, and tells the rest of the app who is signed in. */
export class Login {
  readonly state = createStore<LoginState>(() => signedOut);
  /** Run in the background once somebody is fully signed in: push messages, account checks. */
  readonly onSignedIn = new Set<(user: User) => unknown>();
  /** Awaited in order before the session ends, while its token still works. */
  readonly beforeLogout = new Set<() => unknown>();
  readonly #needs: Needs;
  readonly #enterInTurn = createTurns();
  /** Aborts the last sign-in that was started. */
  #wish = new AbortController();
  #leaving: Promise<void> | undefined;
  /** The address of a user who works in another site. Their next sign-in doesn't lead back there. */
  #elsewhere: string | undefined;
  #reads = 0;
  /** The number of the newest read that is shown. */
  #shown = 0;

  constructor(needs: Needs) {
    this.#needs = needs;
    needs.events.on("userLoaded", () => void this.#onSessionChange());
    needs.events.on("sessionExpired", () => void this.#expire());
  }

  /**
   * Shows the account of the last time at once, while its session is still being restored: the first screen
   * doesn't wait for the network. False when there is nobody to show.
   */
  async restoreFromCache() {
    const user = await this.#cachedUser();
    if (!user) return false;
    if ((await siteStay(this.#needs.storage).read())?.site) this.#elsewhere = user.email;
    await this.#showLanguageOf(user);
    this.state.setState({ userLoaded: true, tokenScope: user.authority, user }, true);
    return true;
  }

  async signIn(username: string, password: string) {
    await this.enter((client, config) => client.login({ username, password }, config));
  }

  /** With tokens that the server issued without a password. */
  async signInWith({ token, refreshToken }: Pick<LoginResponse, "token" | "refreshToken">) {
    await this.enter((client) => client.setUserFromJwtToken(token, refreshToken));
  }

  /** The second step of a sign-in. */
  async enterCode(provider: TwoFaProviderType, code: string) {
    await this.enter((client, config) => client.checkTwoFaVerificationCode(provider, code, config));
  }

  /**
   * A late answer must not sign in somebody who has left the sign-in, nor take them away from the page that they are on
   * by then.
   */
  giveUp() {
    this.#wish.abort(new SaveCalledOff());
  }

  /**
   * Resolves once the whole app knows the new user. A later sign-in replaces this one. Tokens of a server that the app
   * doesn't support are deleted, because every start would fail again.
   */
  async enter(step: (client: OrvantaClient, config: Wish) => Promise<unknown>) {
    const { client } = this.#needs;
    this.giveUp();
    const wish = (this.#wish = new AbortController());
    const { signal } = wish;
    await this.#enterInTurn(async () => {
      const { stay } = client;
      const isGivenUp = new Promise<never>((_, reject) =>
        signal.addEventListener("abort", () => reject(signal.reason as Error)),
      );
      try {
        signal.throwIfAborted();
        await inTime(Promise.race([step(client, { answerWithin, signal }), isGivenUp]), answerWithin);
      } catch (error) {
        // Aborts what is left of the sign-in.
        wish.abort(error);
        if (stay.aborted) await client.setUserFromJwtToken(undefined);
        throw error;
      }
    });
    await this.caughtUp();
  }

  /** Waits until the state shows who the platform session belongs to. */
  caughtUp() {
    const { client } = this.#needs;
    return onceSo(
      () => this.state.getState().tokenScope === client.getAuthUser()?.authority,
      this.state.subscribe,
    );
  }

  /** Reads the user and the layout of the pages anew. */
  async readUser(config?: RequestConfig) {
    const { client, packageName } = this.#needs;
    const { stay } = client;
    const number = ++this.#reads;
    const [user, mobileLoginInfo] = await Promise.all([
      client.getUserService().getUser(config),
      client
        .getMobileService()
        .getUserMobileInfo({ pkgName: packageName, platform: "ANDROID" }, config)
        // The user alone is enough: a layout that fails to load must not fail the read.
        .catch(
          (error: unknown) => this.state.getState().mobileLoginInfo ?? (mayPass(error) ? undefined : null),
        ),
    ]);
    // This answer is older than what is shown, such as a new name or language.
    if (number < this.#shown) return;
    this.#shown = number;
    await this.#showLanguageOf(user);
    if (stay.aborted) return;
    this.state.setState({ userLoaded: true, tokenScope: user.authority, user, mobileLoginInfo }, true);
    // Only needed for a start without network, so it doesn't matter on a full phone.
    await this.#needs.storage.setItem(userCache, JSON.stringify(user)).catch(console.error);
  }

  /** The same, but uses the stored user while the server can't answer. */
  async loadUser(config?: RequestConfig) {
    try {
      await this.readUser(config);
    } catch (error) {
      const user = mayPass(error) ? await this.#cachedUser() : undefined;
      if (!user || user.id?.id !== this.#needs.client.getAuthUser()?.userId) throw error;
      await this.#showLanguageOf(user);
      this.state.setState({ user });
    }
  }

  /** For people: on a locked wall it needs the PIN. */
  async signOut() {
    if (await wallLock.passes(S.logout)) await this.logout();
  }

  /** Removes everything of the account from the device. Never fails; a second call joins the first. */
  logout() {
    return (this.#leaving ??= whileBusy(() => this.#leave()).finally(() => (this.#leaving = undefined)));
  }

  /** Finishes a sign-out during which the phone has ended the app. For the start, before anything is shown. */
  async finishLeaving() {
    const { client, accountData } = this.#needs;
    if (!(await accountData.isLeaving())) return;
    await client.restore().catch(() => undefined);
    // The rest of the app clears up when it sees the user sign out.
    await this.restoreFromCache();
    await this.logout();
  }

  async #leave() {
    await this.#needs.accountData.noteLeaving().catch(() => undefined);
    for (const step of this.beforeLogout) await finishedOrLate(step);
    this.#elsewhere = undefined;
    const isForgotten = await this.#needs.client.logout();
    const isClean = await this.#needs.accountData.clear().catch(() => false);
    await showLocale(phoneLocale());
    this.state.setState({ ...signedOut, hasLeft: true }, true);
    if (!isForgotten && !isClean) showErrorNotification(S.loNotForgotten, 8000);
    setTimeout(() => this.state.setState((state) => (state.hasLeft ? signedOut : state), true));
  }

  /**
   * The account's settings stay for the next sign-in of the same person; `AccountData` removes them when
   * somebody else comes.
   */
  async #expire() {
    if (this.#leaving || !this.state.getState().userLoaded) return;
    await this.#needs.client.logout();
    await this.#showExpiry();
  }

  /** The next start must not show the account, nor a cache or the home screen its devices. */
  async #showExpiry() {
    const { client, accountData, storage } = this.#needs;
    if (!this.state.getState().userLoaded && !(await this.#cachedUser())) return;
    // The user may have signed in again in the meantime.
    if (client.getAccessToken()) return;
    const cleared = Promise.all([
      storage.deleteItem(userCache).catch(console.error),
      accountData.clearCaches(),
    ]);
    const { userLoaded, user } = this.state.getState();
    const ended = { ...signedOut, hasExpired: true } as const;
    if (userLoaded)
      this.state.setState(
        this.#elsewhere ? { ...ended, hasLeft: true } : { ...ended, lastUser: user?.id?.id },
        true,
      );
    setTimeout(() => this.state.setState({ lastUser: undefined, hasLeft: undefined }));
    await Promise.all([cleared, showLocale(phoneLocale())]);
  }

  async #onSessionChange(tries = 0) {
    const { client } = this.#needs;
    const { stay } = client;
    const authUser = client.hasSession ? client.getAuthUser() : undefined;
    if (!authUser) {
      // With a token, the stored session only waits for the network to be renewed. A sign-out clears up by itself.
      if (!client.getAccessToken() && !this.#leaving) await this.#showExpiry();
      return;
    }
    const tokenScope = authUser.authority;
    if (!isFullyAuthenticated({ userLoaded: true, tokenScope })) {
      this.state.setState({ userLoaded: true, tokenScope }, true);
      return;
    }
    // A storage failure must not prevent the sign-in.
    await this.#claimDevice(authUser.userId ?? authUser.sub).catch(console.error);
    if (stay.aborted) return;
    const wasInside = isFullyAuthenticated(this.state.getState());
    this.#noteSite(authUser, wasInside);
    const loading = this.loadUser({ ignoreErrors: false }).catch((error: unknown) => {
      // Until the user is known, no alarms reach this phone, so the read is repeated.
      const readAgain = () => stay.aborted || void this.#onSessionChange(tries + 1);
      if (mayPass(error)) void networkOr(Math.min(firstPause * 2 ** tries, longestPause)).then(readAgain);
    });
    // The server's layout says on which page people begin.
    if (!wasInside) await finishedOrLate(() => loading);
    // The session has ended in the meantime. Nothing changes, but this makes `caughtUp` check again.
    if (stay.aborted) return this.state.setState({});
    if (wasInside || !isFullyAuthenticated(this.state.getState())) {
      const { user } = this.state.getState();
      const known = user?.id?.id === authUser.userId ? user : undefined;
      this.state.setState({ userLoaded: true, tokenScope, user: known }, true);
    }
    await loading;
    const now = this.state.getState().user;
    if (now && now.id?.id === client.getAuthUser()?.userId)
      for (const start of this.onSignedIn) void start(now);
  }

  /**
   * After a session has ended in another site, the next one is in the user's own site. They must not take that for the
   * other one.
   */
  #noteSite({ sub }: AuthUser, wasInside: boolean) {
    // Only a site's session has no refresh token.
    const isElsewhere = this.#needs.client.getRefreshToken() === undefined;
    if (!wasInside && !isElsewhere && this.#elsewhere === sub)
      showInfoNotification(`${S.stEnded} ${S.stEndedBody}`);
    this.#elsewhere = isElsewhere ? sub : undefined;
  }

  /**
   * In another site the same person may have another user id: their way back and their child lock must not be deleted.
   */
  async #claimDevice(userId: string) {
    const { client, storage, accountData } = this.#needs;
    if (client.getRefreshToken() || !(await siteStay(storage).read())) await accountData.belongsTo(userId);
  }

  async #cachedUser(): Promise<User | undefined> {
    const text = await this.#needs.storage.getItem(userCache);
    try {
      return text === undefined ? undefined : readUser(JSON.parse(text));
    } catch {
      return undefined;
    }
  }

  #showLanguageOf(user: User) {
    const language = user.additionalInfo?.["lang"];
    return showLocale((typeof language === "string" && matchLocale(language)) || phoneLocale());
  }
}
