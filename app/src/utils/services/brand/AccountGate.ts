import { createTurns } from "@kestrin/client";
import { passedSince } from "@/utils/passedSince";
import type { CommunicationService } from "../communication/CommunicationService";
import { failureOf } from "../failure/failureOf";
import { fetchMySecurity } from "./AccountSecurity";
import type { KestrinBackend } from "./KestrinBackend";
import { fetchPrivacyNotice, type PrivacyNotice } from "./privacyNotice";

/** Each opens a page that people can only leave by doing what it asks, or by signing out, and waits for that. */
export interface GatePages {
  consent(notice: PrivacyNotice): Promise<unknown>;
  twoStepSetUp(): Promise<unknown>;
}

interface Needs {
  readonly backend: KestrinBackend;
  readonly events: CommunicationService;
  /** Distinguishes one sign-in from the next. */
  readonly isSignedIn: () => boolean;
  /** Makes the platform check the session, which it then renews or ends. */
  readonly askPlatform: () => Promise<unknown>;
}

/** Otherwise a backend that refuses a valid session would trigger a check with each call. */
const askAgainAfter = 60_000;

/** What the brand backend requires of an account before it can be used: consent, two-step sign-in, no suspension. */
export class AccountGate {
  pages: GatePages | undefined;
  /** The company has suspended the last account. The sign-in page says so until somebody signs in again. */
  isSuspended = false;
  readonly #needs: Needs;
  #isSigningOut = false;
  #wasSignedOut = false;
  #askedAt = -Infinity;
  #checkedUser: string | undefined;
  readonly #oneAfterAnother = createTurns();
  #settingUp: Promise<unknown> | undefined;

  constructor(needs: Needs) {
    this.#needs = needs;
    needs.backend.onFailure = (error) => this.failed(error);
    needs.events.on("userLoaded", () => {
      this.#isSigningOut = false;
      if (!needs.isSignedIn()) this.#askedAt = -Infinity;
      // At a start, a refusal may come before the stored session is restored: that is not a new sign-in.
      if (this.#wasSignedOut && needs.isSignedIn()) this.isSuspended = false;
      this.#wasSignedOut = !needs.isSignedIn();
      if (this.#wasSignedOut) this.#checkedUser = undefined;
    });
  }

  failed(error: unknown) {
    const { status, codes } = failureOf(error);
    if (status === 401 && codes?.includes("account_suspended")) this.#signSuspendedOut();
    else if (status === 401) this.#lookAtSession();
    if (status === 403 && codes?.includes("two_factor_required")) void this.#setUpTwoStep();
  }

  /**
   * Once for each sign-in, since another site of the company requires nothing else. A notice that can't be read
   * requires nothing.
   */
  async check(userId: string) {
    if (userId === this.#checkedUser) return;
    this.#checkedUser = userId;
    const { backend } = this.#needs;
    const notice = await fetchPrivacyNotice(backend).catch(() => undefined);
    if (notice?.needsConsent) await this.#show((pages) => pages.consent(notice));
    if (!this.#needs.isSignedIn()) return;
    const security = await fetchMySecurity(backend).catch(() => undefined);
    if (security?.required && !security.enabled) await this.#setUpTwoStep();
  }

  /**
   * The backend doesn't decide about a session, but it may be the first to notice that one has ended, for instance by a
   * new password.
   */
  #lookAtSession() {
    if (passedSince(this.#askedAt) < askAgainAfter) return;
    this.#askedAt = Date.now();
    // `OvClientService` handles the end of the session.
    void this.#needs.askPlatform().catch(() => undefined);
  }

  /** Once, however many calls are refused together. */
  #signSuspendedOut() {
    if (this.#isSigningOut) return;
    this.#isSigningOut = true;
    this.isSuspended = true;
    this.#needs.events.fire("sessionExpired");
  }

  /** Many calls are refused together, and go on being refused while the page is open. */
  #setUpTwoStep() {
    return (this.#settingUp ??= this.#show((pages) => pages.twoStepSetUp()).finally(
      () => (this.#settingUp = undefined),
    ));
  }

  #show(open: (pages: GatePages) => Promise<unknown>) {
    return this.#oneAfterAnother(async () => this.pages && open(this.pages)).catch(() => undefined);
  }
}
