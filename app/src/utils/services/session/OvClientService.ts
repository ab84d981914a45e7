import {
  OrvantaClient,
  OrvantaError,
  pause,
  UnsupportedVersionError,
  type OrvantaClientOptions,
  type OvStorage,
} from "@kestrin/client";
import type { OverlayService } from "@/config/themes/overlay/overlay";
import { S } from "@/generated/S";
import { isOnScreen, onBackground, onForeground } from "@/platform/foreground";
import { onOnline } from "@/platform/net/network";
import { passedSince } from "@/utils/passedSince";
import { serverNow } from "@/utils/serverTime";
import { isRefused, mayBeDone } from "../failure/failureOf";
import type { CloudStatus } from "../cloud/CloudStatus";
import type { CommunicationService } from "../communication/CommunicationService";
import type { LoadingService } from "../loading/LoadingService";
import type { OvLogger } from "../logger/OvLogger";

const restoreLimit = 6_000;
const tryAgainAfter = 10_000;
/** For a server that has refused a session without ending it. */
const askAgainAfter = 60_000;
/** The time limit for an answer. Saving a dashboard with its pictures may take long over a slow connection. */
const answerWithin = 60_000;
const expiredOnceIn = 3_000;
const expiredCodes = new Set(["jwtTokenExpired", "authentication", "credentialsExpired"]);

/** A site of the company in which the user works, with a token of its own. */
export interface SiteSessionHooks {
  beforeClientInit(): Promise<void>;
  isActive(): boolean;
  recover(): Promise<boolean>;
  /** A site's token has no refresh token; this replaces it. */
  renew?: OrvantaClientOptions["renewSession"];
}

interface Needs {
  readonly storage: OvStorage;
  readonly serverAddress: string;
  readonly fetch: typeof fetch;
  readonly hold?: NonNullable<OrvantaClientOptions["hold"]>;
  readonly events: CommunicationService;
  readonly loading: LoadingService;
  readonly logger: OvLogger;
  readonly cloudStatus: Pick<CloudStatus, "reportFailure">;
  readonly overlay: Pick<OverlayService, "showErrorNotification" | "showAlertDialog">;
}

const isExpired = (error: unknown) =>
  error instanceof OrvantaError && (error.status === 401 || expiredCodes.has(error.errorCode ?? ""));

/**
 * The server has decided about this session. A temporary failure decides nothing, nor does an empty reply or the page
 * of a proxy or a public network.
 */
const isAnswer = (error: unknown): error is OrvantaError => {
  if (!(error instanceof OrvantaError)) return false;
  const { replyStatus = 0, isFromPlatform } = error;
  const isNo = replyStatus === 401 || (isFromPlatform && isRefused(error));
  return error instanceof UnsupportedVersionError || isNo;
};

/**
 * Nobody looks at live values on a phone in a pocket, and each costs battery. A glance at another app is shorter than
 * this.
 */
const restAfter = 30_000;

/** Owns the app's only platform client and decides what a failed request means for the user. */
export class OvClientService {
  readonly client: OrvantaClient;
  #isReady!: () => void;
  /** Resolves once the stored tokens are loaded; earlier requests are refused. */
  readonly ready = new Promise<void>((resolve) => (this.#isReady = resolve));
  readonly #needs: Needs;
  #site: SiteSessionHooks | undefined;
  #expiredAt = -Infinity;
  /** Already shown in a dialog or a banner, so it must not appear as a toast with every try. */
  #startFailure: unknown;
  #hasToldNotKept = false;
  /** Closes the dialog of a failed start. */
  #recovery: AbortController | undefined;

  constructor(needs: Needs) {
    this.#needs = needs;
    this.client = new OrvantaClient({
      serverAddress: needs.serverAddress,
      storage: needs.storage,
      fetch: needs.fetch,
      hold: needs.hold,
      onNotKept: () => this.#tellNotKept(),
      onUserLoaded: () => needs.events.fire("userLoaded"),
      onError: (error) => void this.onClientError(error),
      onLoadStarted: () => needs.loading.set(true),
      onLoadFinished: () => needs.loading.set(false),
      renewSession: async () => this.#site?.renew?.(),
      now: serverNow,
      // The code that sends a request also reports its failure, with the app's own texts.
      requestDefaults: { ignoreErrors: true, answerWithin },
    });
    needs.events.on("userLoaded", () => this.client.hasSession && this.#recovery?.abort());
    // After a sleep or a lost network, a socket may be dead without being closed. In the background it stays closed
    // until somebody looks, whatever the network does.
    for (const on of [onForeground, onOnline])
      on(() => isOnScreen() && this.client.getTelemetryService().reconnect());
    let resting: ReturnType<typeof setTimeout> | undefined;
    onForeground(() => clearTimeout(resting));
    onBackground(() => {
      clearTimeout(resting);
      resting = setTimeout(() => this.client.getTelemetryService().rest(), restAfter);
    });
  }

  /**
   * Restores the stored session. Never fails nor waits long: without a server it gives false, and the app starts
   * offline.
   */
  async init(site?: SiteSessionHooks): Promise<boolean> {
    this.#site = site;
    await site?.beforeClientInit();
    await this.client.restore().catch(() => undefined);
    this.#isReady();
    return Promise.race([this.#restore(), pause(restoreLimit).then(() => false)]);
  }

  /** Repeats this until a server has answered. */
  async #restore(): Promise<boolean> {
    try {
      await this.client.init();
      return true;
    } catch (error) {
      this.#startFailure = error;
      const isRefused = isAnswer(error);
      if (isRefused) this.#onInitError(error);
      else {
        this.#needs.logger.info("no word from the server, working with what is known");
        this.#needs.cloudStatus.reportFailure();
      }
      // The user of the last start must not go on working with this server.
      if (error instanceof UnsupportedVersionError)
        await this.client.setUserFromJwtToken(undefined).catch(console.error);
      const isOver = isRefused && (isExpired(error) || this.client.getAccessToken() === undefined);
      if (!isOver) void networkOr(isRefused ? askAgainAfter : tryAgainAfter).then(() => this.#restore());
      return false;
    }
  }

  /** Moves the client to another server; the session of the old one is not taken along. */
  reInit(serverAddress: string) {
    return this.client.reInit(serverAddress);
  }

  /** For the end of a session, and for requests with `ignoreErrors: false`, whose failures nobody else reports. */
  async onClientError(error: OrvantaError) {
    if (isExpired(error)) return this.#onExpired();
    // Each page that can't load says so itself, in the reader's language.
    if (mayBeDone(error) || error.status === 409)
      return this.#needs.logger.info(`nothing to tell: ${error.message}`);
    if (error.message && error !== this.#startFailure)
      this.#needs.overlay.showErrorNotification(error.message);
  }

  async #onExpired() {
    if (this.#site?.isActive()) {
      // A recovery that fails for want of a network says nothing about the session.
      const recovered = await this.#site.recover().catch(() => true);
      if (!recovered) this.#needs.events.fire("sessionExpired");
      return;
    }
    // Many calls fail together when a session ends; the user is told once.
    if (passedSince(this.#expiredAt) < expiredOnceIn) return;
    this.#expiredAt = Date.now();
    this.#needs.events.fire("sessionExpired");
  }

  #tellNotKept() {
    if (!this.#hasToldNotKept) this.#needs.overlay.showErrorNotification(S.sessionNotKept, 8000);
    this.#hasToldNotKept = true;
  }

  #onInitError(error: OrvantaError) {
    if (isExpired(error)) return this.#needs.events.fire("sessionExpired");
    if (this.#recovery) return;
    this.#recovery = new AbortController();
    const message = `${S.fatalApplicationErrorOccurred}\n${error.message || S.unknownError}`;
    void this.#needs.overlay.showAlertDialog(
      { title: S.fatalError, message, confirmText: S.cancel },
      this.#recovery.signal,
    );
  }
}

/** Resolves when the network is back, or after some time, because only the server may have been away. */
export const networkOr = (milliseconds: number) =>
  new Promise<void>((resolve) => {
    const go = () => {
      clearTimeout(timer);
      stop();
      resolve();
    };
    const timer = setTimeout(go, milliseconds);
    const stop = onOnline(go);
  });
