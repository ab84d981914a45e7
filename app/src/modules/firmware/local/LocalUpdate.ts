/*
 * Drives an update as a chain of steps held in one store: sign-in, approval if the device wants
 * it, ready, sending, restarting, finished. Each public method first checks the current step, so a
 * late or doubled tap does nothing. The session keeps the token, and its signedIn decides whether
 * a check ends in "ready" or back at the sign-in. open() has to be called first, and what it
 * returns has to be called at the end, because work that outlasts the page looks at #isOpen before
 * it goes on.
 */
import { pause } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import { S } from "@/generated/S";
import { knock, thud } from "@/platform/haptics";
import { passedSince } from "@/utils/passedSince";
import type { Bytes } from "../image/FirmwareImage";
import { isSameVersion } from "../image/updateWarnings";
import { Approval } from "./Approval";
import type { DeviceStatus, OtaState } from "./deviceReplies";
import type { DeviceSession } from "./DeviceSession";
import { signInProblem } from "./updateWording";

export type Step =
  | { readonly name: "signIn"; readonly busy?: boolean; readonly problem?: string }
  | { readonly name: "approve"; readonly approval: Approval }
  | {
      /**
       * Without a status the device did not answer, or the check still runs; install then refuses
       * to send.
       */
      readonly name: "ready";
      readonly busy?: boolean;
      readonly status?: DeviceStatus | undefined;
      readonly ota?: OtaState | undefined;
      readonly problem?: string;
    }
  /** `progress` is the share that has been sent. A phone reports none until the upload is complete. */
  | { readonly name: "sending"; readonly progress?: number }
  | { readonly name: "restarting" }
  | { readonly name: "finished"; readonly succeeded: boolean; readonly message: string };

export type StepOf<Name extends Step["name"]> = Extract<Step, { name: Name }>;

/**
 * In milliseconds.
 */
const restart = { takes: 8000, askEvery: 3000, atMost: 120_000 };

/** One update over the local network, from the sign-in to the version that the device comes back with. */
export class LocalUpdate {
  readonly step = createStore<Step>(() => ({ name: "signIn" }));
  readonly #session: DeviceSession;
  #isOpen = false;

  constructor(session: DeviceSession) {
    this.#session = session;
  }

  /** Returns a function that closes it and ends the session on the device. */
  open(): () => void {
    this.#isOpen = true;
    return () => {
      this.#isOpen = false;
      this.cancel();
      // During a restart no sign-out is sent, as the device may already have forgotten the
      // session. The cleared flag ends the waiting loop.
      if (this.#now.name !== "restarting") void this.#session.signOut();
    };
  }

  async signIn(username: string, password: string) {
    if (this.#now.name !== "signIn" || this.#now.busy) return;
    this.#go({ name: "signIn", busy: true });
    const result = await this.#session.signIn(username.trim(), password);
    // Closed while the request ran: the token may have arrived after the closing sign-out, so it
    // is ended here.
    if (!this.#isOpen) await this.#session.signOut();
    else if (result.outcome === "ok") await this.#check();
    else if (result.outcome === "approve") {
      const approval = new Approval(this.#session, result.pending, (verdict) => {
        // The poll that brought the approval has already stored the token in the session, so the
        // check can start directly.
        if (verdict === "approved") void this.#check();
        else this.#go({ name: "signIn", problem: verdict === "denied" ? S.lupDenied : S.lupExpired });
      });
      this.#go({ name: "approve", approval });
    } else this.#go({ name: "signIn", problem: signInProblem(result) });
  }

  /** Cancels the wait for approval. */
  cancel() {
    if (this.#now.name !== "approve") return;
    this.#now.approval.cancel();
    this.#go({ name: "signIn" });
  }

  async install(bytes: Bytes, version: string) {
    const ready = this.#now;
    if (ready.name !== "ready" || !ready.status) return;
    // Another update is running. Checks again now, because it may be over by the next tap.
    if (ready.ota?.busy) return this.#check(S.lupBusy);
    knock();
    this.#go({ name: "sending" });
    const result = await this.#session.install(bytes, (progress) => this.#go({ name: "sending", progress }));
    // A lost answer counts like a success here, because the image may have arrived. The version
    // after the restart decides.
    if (result.outcome === "failed") this.#finish(false, S.lupFailed(result.message));
    else if (this.#isOpen) await this.#verify(version);
  }

  async tryAgain() {
    if (this.#session.signedIn) await this.#check();
    else this.#go({ name: "signIn" });
  }

  get #now() {
    return this.step.getState();
  }

  #go(step: Step) {
    // Replaces the whole state, so that a problem or status from the step before does not linger.
    this.step.setState(step, true);
  }

  #finish(succeeded: boolean, message: string) {
    this.#go({ name: "finished", succeeded, message });
  }

  async #check(problem?: string) {
    this.#go({ name: "ready", busy: true });
    const status = await this.#session.status();
    const ota = await this.#session.otaState();
    // A 401 to either request has cleared the token by now. A device that merely stayed silent
    // leaves it, and the step is "ready" without a status.
    if (this.#session.signedIn) this.#go({ name: "ready", status, ota, ...(problem && { problem }) });
    else this.#go({ name: "signIn", problem: S.lupExpired });
  }

  async #verify(version: string) {
    this.#go({ name: "restarting" });
    const status = await this.#statusAfterRestart();
    if (!this.#isOpen) return;
    if (!status) this.#finish(false, S.lupNoCheck);
    else if (isSameVersion(status.fw, version)) {
      this.#finish(true, S.lupDone(status.fw));
      thud();
    } else this.#finish(false, S.lupRolledBack(status.fw));
    // Clears the token at once, so tryAgain after a failed check starts with a new sign-in.
    void this.#session.signOut();
  }

  async #statusAfterRestart() {
    const begun = Date.now();
    // Asking too early could reach the old firmware before it restarts, and its version would be
    // taken for a rollback.
    await pause(restart.takes);
    while (this.#isOpen) {
      // Measured before the request, so that a phone that slept through the wait still asks once.
      const isLate = passedSince(begun) >= restart.atMost;
      const status = await this.#session.status();
      // Losing the session ends the wait too, since later requests would carry no token.
      if (status || isLate || !this.#session.signedIn) return status;
      await pause(restart.askEvery);
    }
    return undefined;
  }
}
