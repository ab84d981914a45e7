import { sessionExpired, toOrvantaError, unauthorized, type OrvantaError } from "../error/OrvantaError";
import { pause } from "../http/inTime";
import { createTurns } from "../http/inTurn";
import { send, type Fetch, type HttpRequest } from "../http/send";
import type { AuthUser } from "../model/login";
import type { TokenPair } from "../storage/tokenStorage";

interface Hooks {
  onError(error: OrvantaError): void;
  onLoadStarted(): void;
  onLoadFinished(): void;
}

/** What the pipeline needs of the session that it sends requests for. */
interface Tokens {
  readonly serverAddress: string;
  readonly current: TokenPair & { readonly user?: AuthUser };
  readonly stay: AbortSignal;
  readonly hasValidToken: boolean;
}

const needsToken = (path: string) =>
  path.startsWith("/api/") && !path.startsWith("/api/auth/login") && !path.startsWith("/api/noauth");

/** Commands to devices have a progress display of their own. */
const showsLoading = ({ path, config }: HttpRequest) =>
  path.startsWith("/api/") && !path.startsWith("/api/plugins/rpc") && !config?.ignoreLoading;

const isExpiry = ({ replyStatus, errorCode }: OrvantaError) =>
  replyStatus === 401 && errorCode === "jwtTokenExpired";
const isExpiredPassword = ({ replyStatus, errorCode }: OrvantaError) =>
  replyStatus === 401 && errorCode === "credentialsExpired";

const oneToFourSeconds = () => 1000 + Math.floor(Math.random() * 3000);

/**
 * Every request goes through here: it gets its token, is sent, and if that fails, the token is refreshed and the
 * request repeated, or the error reported.
 */
export class HttpInterceptor {
  readonly #fetch: Fetch;
  readonly #session: Tokens;
  readonly #refresh: (since: number) => Promise<void>;
  readonly #hooks: Hooks;
  readonly #failuresInTurn = createTurns();
  #loading = 0;

  constructor(fetch: Fetch, session: Tokens, refresh: (since: number) => Promise<void>, hooks: Hooks) {
    this.#fetch = fetch;
    this.#session = session;
    this.#refresh = refresh;
    this.#hooks = hooks;
  }

  async send(request: HttpRequest): Promise<unknown> {
    const counts = showsLoading(request);
    const stay = needsToken(request.path) ? this.#session.stay : undefined;
    const isReplaced = () => stay?.aborted === true && this.#session.current.user !== undefined;
    if (counts && ++this.#loading === 1) this.#hooks.onLoadStarted();
    try {
      const reply = await this.#attempt(request).catch(async (failure: unknown) => {
        const since = Date.now();
        const { isTokenNew, wait } = await this.#failuresInTurn(() =>
          this.#recover(request, toOrvantaError(failure), isReplaced, since),
        );
        // Outside the queue of failures: a server that asks for a pause, or a slow device, must not hold up other
        // requests.
        if (wait) await pause(wait);
        stay?.throwIfAborted();
        return this.#attempt(request, isTokenNew);
      });
      // A reply for a user who has signed out in the meantime must not be shown or stored.
      stay?.throwIfAborted();
      return reply;
    } finally {
      if (counts && --this.#loading === 0) this.#hooks.onLoadFinished();
    }
  }

  /** Async, so that a request without a usable token fails like any other. */
  async #attempt(request: HttpRequest, isTokenNew = false) {
    const headers = { ...request.headers, ...this.#tokenHeader(request.path, isTokenNew) };
    return send(this.#fetch, this.#session.serverAddress, { ...request, headers });
  }

  /** On a phone whose clock is ahead even a new token looks expired, so the server decides. */
  #tokenHeader(path: string, isTokenNew: boolean): Record<string, string> {
    if (!needsToken(path)) return {};
    const { token, refreshToken } = this.#session.current;
    if (!token && !refreshToken) throw unauthorized();
    if (!token || !(isTokenNew || this.#session.hasValidToken)) throw sessionExpired();
    return { "X-Authorization": `Bearer ${token}` };
  }

  /**
   * Resolves once the request may be repeated. A second failure goes straight to the caller: it is neither reported nor
   * repeated. After a change of user or site, the request isn't repeated either, and its failure signs nobody out.
   */
  async #recover({ config }: HttpRequest, error: OrvantaError, isReplaced: () => boolean, since: number) {
    if (isReplaced()) throw error;
    if (isExpiry(error)) {
      await this.#refresh(since).catch((refreshError: unknown) => {
        // The end of the session is reported even for a request with `ignoreErrors`; a server in trouble is not.
        const isOver = this.#session.current.token === undefined;
        if (!isReplaced() && (isOver || !config?.ignoreErrors))
          this.#hooks.onError(toOrvantaError(refreshError));
        throw refreshError;
      });
      return { isTokenNew: true, wait: 0 };
    }
    if (error.replyStatus === 429 && config?.resendRequest)
      return { isTokenNew: false, wait: error.retryAfter ?? oneToFourSeconds() };
    if (!config?.ignoreErrors && !isExpiredPassword(error)) this.#hooks.onError(error);
    throw error;
  }
}
