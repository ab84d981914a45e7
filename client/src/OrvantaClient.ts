import { OrvantaError, sessionExpired, toOrvantaError } from "./error/OrvantaError";
import { orCallOff, pause } from "./http/inTime";
import type { Hold, RequestConfig, RequestOptions } from "./http/request";
import { send, type Fetch, type HttpRequest } from "./http/send";
import { HttpInterceptor } from "./interceptor/HttpInterceptor";
import { readLoginResponse, type Account, type Authority, type LoginRequest } from "./model/login";
import type { TwoFaProviderType } from "./model/twoFactor";
import type { PlatformVersion } from "./model/version";
import { checkPlatformVersion } from "./service/checkPlatformVersion";
import { path } from "./service/path";
import { RestServices } from "./service/RestServices";
import { TelemetryWebsocketService } from "./service/TelemetryWebsocketService";
import { Session, type Renew } from "./Session";
import type { OvStorage } from "./storage/OvStorage";
import { createTokenStorage, type TokenStorage } from "./storage/tokenStorage";

/** The callbacks run once the client is done with what it was doing, never in the middle of it. */
export interface OrvantaClientOptions {
  readonly serverAddress: string;
  /** Stores the session between two starts. */
  readonly storage: OvStorage;
  /** Somebody signed in or out: ask the client who it is now. */
  readonly onUserLoaded?: () => void;
  /** The session can't be stored, for instance on a full phone: it ends with the process. */
  readonly onNotKept?: () => void;
  /** A request failed that has no `ignoreErrors`. */
  readonly onError?: (error: OrvantaError) => void;
  readonly onLoadStarted?: () => void;
  readonly onLoadFinished?: () => void;
  readonly renewSession?: Renew;
  /** The server's time, if the app knows it better than by the clock of this device. */
  readonly now?: () => number;
  /** Receives each change that isn't `free`. */
  readonly hold?: Hold;
  /** Used for every request, unless its own config says otherwise. */
  readonly requestDefaults?: RequestConfig;
  readonly fetch?: Fetch;
}

const later = (callback: () => void) => void setTimeout(callback);

/** The one object through which an app talks to an Orvanta server. */
export class OrvantaClient extends RestServices {
  readonly #options: OrvantaClientOptions;
  readonly #fetch: Fetch;
  readonly #storage: TokenStorage;
  #session: Session;
  #pipeline: HttpInterceptor;
  #telemetry: TelemetryWebsocketService | undefined;
  /** The server's, once somebody has signed in to it. */
  platformVersion: PlatformVersion | undefined;

  constructor(options: OrvantaClientOptions) {
    super();
    this.#options = options;
    this.#fetch = options.fetch ?? fetch;
    this.#storage = createTokenStorage(options.storage);
    this.#session = this.#createSession(options.serverAddress);
    this.#pipeline = this.#createPipeline(this.#session);
  }

  get serverAddress() {
    return this.#session.serverAddress;
  }

  /** Takes up the stored tokens without asking the server, which is enough to send requests. */
  restore() {
    return this.#session.restore();
  }

  /** Resumes the stored session. Without network it fails and keeps the session for later. */
  async init() {
    const session = this.#session;
    try {
      await session.restore();
      const { token, refreshToken } = session.current;
      if (session.isValid(token)) await session.keep({ token, refreshToken });
      else if (session.canRefresh) await session.refresh();
      else await session.clear();
      await this.#userLoaded();
    } catch (failure) {
      if (!session.hasBegun) this.#tellUserLoaded();
      throw toOrvantaError(failure);
    }
  }

  /** Moves to another server. A token never moves along: the user of another server signs in anew. */
  async reInit(serverAddress: string) {
    const former = this.#session;
    this.#session = this.#createSession(serverAddress);
    this.#pipeline = this.#createPipeline(this.#session);
    former.end();
    this.#telemetry?.reset();
    this.#telemetry = undefined;
    if (!former.isOn(serverAddress)) await this.#session.clear();
    await this.init();
  }

  async login(request: LoginRequest, config?: RequestConfig) {
    return this.#signIn("/api/auth/login", { body: request, config });
  }

  async checkTwoFaVerificationCode(
    providerType: TwoFaProviderType,
    verificationCode: string,
    config?: RequestConfig,
  ) {
    const query = { providerType, verificationCode };
    return this.#signIn("/api/auth/2fa/verification/check", { query, config });
  }

  async #signIn(path: string, options: RequestOptions) {
    const session = this.#session;
    const before = session.current.token;
    const response = readLoginResponse(
      await this.post(path, { ...options, config: { ...options.config, free: true } }),
    );
    // A late answer must not replace an account that has signed in since.
    if (session.current.token !== before) throw sessionExpired();
    await session.keep(response);
    await this.#userLoaded();
    return response;
  }

  /**
   * The old tokens stop working with the old password. The app is only told if the new ones belong to another site:
   * other sites of the company are used without a refresh token, and the new tokens lead out of them.
   */
  async changePassword(currentPassword: string, newPassword: string, config?: RequestConfig) {
    const session = this.#session;
    const isElsewhere = session.current.refreshToken === undefined;
    const body = { currentPassword, newPassword };
    await session.keep(readLoginResponse(await this.post("/api/auth/changePassword", { body, config })));
    this.#telemetry?.followToken();
    if (isElsewhere) this.#tellUserLoaded();
  }

  /** The account that is signed in. */
  get account(): Account {
    const { userId, sub } = this.getAuthUser() ?? {};
    return { server: this.serverAddress, userId, sub };
  }

  /** Checks an account's password, without signing anybody in or out. */
  async isPassword(password: string, { server, sub } = this.account): Promise<boolean> {
    const body = { username: sub, password };
    const method = "POST";
    try {
      const { token } = readLoginResponse(
        await this.#sendTo(server, { method, path: "/api/auth/login", body }),
      );
      const headers = { "X-Authorization": `Bearer ${token}` };
      void this.#sendTo(server, { method, path: "/api/auth/logout", headers }).catch(() => undefined);
      return true;
    } catch (error) {
      if (error instanceof OrvantaError && error.errorCode === "authentication") return false;
      throw error;
    }
  }

  async sendResetPasswordLink(email: string, server = this.serverAddress) {
    const path = "/api/noauth/resetPasswordByEmail";
    await this.#sendTo(server, { method: "POST", path, body: { email } });
  }

  /** Trades the secret of a QR code for tokens, without signing in with them. */
  async getLoginDataBySecretKey(host: string, secretKey: string, config?: RequestConfig) {
    const request = { method: "GET", path: path`/api/noauth/qr/${secretKey}`, config } as const;
    return readLoginResponse(await this.#sendTo(host, request));
  }

  /**
   * Signs in with tokens that this server has issued in another way. Without a token it signs out, on this side only.
   */
  async setUserFromJwtToken(token: string | undefined, refreshToken?: string, notify = true) {
    if (token === undefined) await this.#session.clear();
    else await this.#session.keep({ token, refreshToken });
    if (notify) await this.#userLoaded();
  }

  /**
   * Never fails and never waits long: the user is signed out here, even if the server doesn't hear of it. False when
   * the tokens couldn't be deleted from the storage, for instance on a full phone.
   */
  async logout(config?: RequestConfig) {
    const session = this.#session;
    if (session.current.token)
      await Promise.race([
        this.post("/api/auth/logout", { config: { ...config, free: true } }).catch(() => {}),
        pause(5_000),
      ]);
    if (session !== this.#session) return true;
    const isForgotten = await session.clear().then(
      () => true,
      () => false,
    );
    await this.#userLoaded();
    return isForgotten;
  }

  /** Signs the user out when the server refuses; without network the tokens stay for the next try. */
  refreshJwtToken() {
    return this.#refresh(this.#session);
  }

  async #refresh(session: Session, since?: number) {
    const hadBegun = session.hasBegun;
    try {
      await session.refresh(since);
    } finally {
      const { hasBegun } = session;
      if (session === this.#session && hadBegun !== hasBegun) {
        if (!hasBegun) this.#telemetry?.reset();
        this.#tellUserLoaded();
      }
    }
  }

  async #userLoaded() {
    const isFullSignIn = !this.isPreVerificationToken() && !this.isMfaConfigurationToken();
    if (this.isJwtTokenValid() && isFullSignIn) {
      this.#telemetry?.followToken();
      this.platformVersion = await checkPlatformVersion(this);
    }
    // Subscribers are dropped right before they are told of the new user, so that they can subscribe again.
    this.#telemetry?.reset();
    this.#tellUserLoaded();
  }

  #tellUserLoaded() {
    later(() => this.#options.onUserLoaded?.());
  }

  #createSession(serverAddress: string) {
    return new Session(serverAddress, this.#fetch, this.#storage, this.#options);
  }

  #createPipeline(session: Session) {
    const { onError, onLoadStarted, onLoadFinished } = this.#options;
    return new HttpInterceptor(this.#fetch, session, (since) => this.#refresh(session, since), {
      // A late error from a former server must not sign anybody out here.
      onError: (error) => session === this.#session && later(() => onError?.(error)),
      onLoadStarted: () => later(() => onLoadStarted?.()),
      onLoadFinished: () => later(() => onLoadFinished?.()),
    });
  }

  protected send(request: HttpRequest) {
    const { hold } = this.#options;
    const isFree = request.method === "GET" || request.config?.free;
    if (!hold || isFree) return this.#sendNow(request);
    const { stay } = this;
    return hold(() => {
      stay.throwIfAborted();
      return this.#sendNow(request);
    }, request);
  }

  /** To any server, and without the session. */
  #sendTo(server: string, request: HttpRequest) {
    return this.#sendNow(request, (request) => send(this.#fetch, server, request));
  }

  #sendNow(request: HttpRequest, sendBy = (request: HttpRequest) => this.#pipeline.send(request)) {
    const config = { ...this.#options.requestDefaults, ...request.config };
    // No time limit for a stream, which goes on long after its beginning.
    if (config.answerWithin === undefined || request.asStream) return sendBy({ ...request, config });
    const sendUntil = (signal: AbortSignal) => sendBy({ ...request, config: { ...config, signal } });
    return orCallOff(config.answerWithin, sendUntil, config.signal);
  }

  /** Belongs to one server: after a change of server, ask for it again. */
  getTelemetryService() {
    const session = this.#session;
    return (this.#telemetry ??= new TelemetryWebsocketService(
      {
        isJwtTokenValid: () => session.hasValidToken,
        getAccessToken: () => session.current.token,
        refreshJwtToken: () => this.#refresh(session),
      },
      session.serverAddress,
    ));
  }

  isJwtTokenValid() {
    return this.#session.hasValidToken;
  }

  getAccessToken() {
    return this.#session.current.token;
  }

  getRefreshToken() {
    return this.#session.current.refreshToken;
  }

  /** False while a stored session still waits to be renewed. */
  get hasSession() {
    return this.#session.hasBegun;
  }

  /**
   * Aborts as soon as another user is signed in, or nobody, or the same one in another site or at another server. Long
   * tasks check it before they show, store or send anything.
   */
  get stay(): AbortSignal {
    return this.#session.stay;
  }

  /** Available as soon as the stored tokens are loaded. */
  getAuthUser() {
    return this.#session.current.user;
  }

  isSystemAdmin() {
    return this.#is("SYS_ADMIN");
  }

  isTenantAdmin() {
    return this.#is("TENANT_ADMIN");
  }

  /** The second factor is still missing. */
  isPreVerificationToken() {
    return this.#is("PRE_VERIFICATION_TOKEN");
  }

  /** A second factor must be set up first. */
  isMfaConfigurationToken() {
    return this.#is("MFA_CONFIGURATION_TOKEN");
  }

  #is(authority: Authority) {
    return this.getAuthUser()?.authority === authority;
  }
}
