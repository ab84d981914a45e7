/*
 * Follows one sign-in that waits for approval on the device. Two timers start with the object: one
 * counts the seconds down, the other polls the session. A typed or fetched code travels through
 * the same poll, and #asking keeps these polls from overlapping. The first final answer stops the
 * timers and goes to the callback; everything before it only changes the store that the card
 * draws.
 */
import { createStore } from "zustand/vanilla";
import { S } from "@/generated/S";
import { inItsWords } from "@/utils/services/failure/whyNotDone";
import type { PendingSignIn } from "./deviceReplies";
import type { DeviceSession } from "./DeviceSession";

export type Verdict = "approved" | "denied" | "expired";

interface State {
  readonly secondsLeft: number;
  /** As typed, spaces included. */
  readonly code: string;
  readonly busyWith?: "code" | "fetch" | undefined;
  readonly problem?: string | undefined;
}

const pollEvery = 2000;

/** Polls a sign-in until it is approved, denied or expired, from its construction on. */
export class Approval {
  readonly pending: PendingSignIn;
  readonly state = createStore<State>(() => ({ secondsLeft: 0, code: "" }));
  readonly #session: DeviceSession;
  readonly #onVerdict: (verdict: Verdict) => void;
  readonly #timers: ReturnType<typeof setInterval>[];
  /**
   * The poll in flight, if there is one. The timer skips its turn while it is set, and sendCode
   * waits for it.
   */
  #asking: Promise<void> | undefined;
  #isOver = false;

  constructor(session: DeviceSession, pending: PendingSignIn, onVerdict: (verdict: Verdict) => void) {
    this.pending = pending;
    this.#session = session;
    this.#onVerdict = onVerdict;
    this.state.setState({ secondsLeft: pending.expiresIn });
    // Only an estimate between polls: each "waiting" reply puts the device's own figure in its
    // place.
    const countDown = ({ secondsLeft }: State) => ({ secondsLeft: Math.max(0, secondsLeft - 1) });
    this.#timers = [
      setInterval(() => this.state.setState(countDown), 1000),
      setInterval(() => void (this.#asking ?? this.#poll()), pollEvery),
    ];
  }

  type(typed: string) {
    // Nine characters hold eight digits and one space, as in "1234 5678".
    this.state.setState({ code: typed.replace(/[^\d ]/g, "").slice(0, 9), problem: undefined });
  }

  /** Does nothing until the field holds a whole code. */
  async sendCode() {
    const { code, busyWith } = this.state.getState();
    if (busyWith || !isWholeCode(code)) return;
    this.state.setState({ busyWith: "code", problem: undefined });
    // Looks again after each wait, because another poll may have begun by then.
    while (this.#asking) await this.#asking;
    await this.#poll(code.replaceAll(" ", ""));
    this.state.setState({ busyWith: undefined });
  }

  async getCode(fetchCode: (challenge: string) => Promise<string>) {
    if (this.state.getState().busyWith) return;
    this.state.setState({ busyWith: "fetch", problem: undefined });
    try {
      const code = await fetchCode(this.pending.challenge);
      if (!isWholeCode(code)) throw new Error("The reply holds no code");
      // busyWith must be cleared first, or sendCode would return at once.
      this.state.setState({ code, busyWith: undefined });
      await this.sendCode();
    } catch (error) {
      this.state.setState({
        problem: inItsWords(error),
        busyWith: undefined,
      });
    }
  }

  cancel() {
    if (this.#isOver) return;
    // Ends before the request, so a poll still in flight finds #isOver set and reports no verdict.
    this.#end();
    void this.#session.poll(this.pending.id, { cancel: true });
  }

  #end() {
    this.#isOver = true;
    this.#timers.forEach(clearInterval);
  }

  #poll(code = "") {
    return (this.#asking = this.#ask(code).finally(() => (this.#asking = undefined)));
  }

  async #ask(code: string) {
    // A code that waited for an earlier poll may get here after the end.
    if (this.#isOver) return;
    const result = await this.#session.poll(this.pending.id, { code });
    if (this.#isOver) {
      // Approved just as it was cancelled: end that session.
      if (result.outcome === "approved") void this.#session.signOut();
    } else if (result.outcome === "waiting") this.state.setState({ secondsLeft: result.expiresIn });
    else if (result.outcome === "badCode") this.state.setState({ problem: S.lupBadCode(result.tries) });
    else if (result.outcome !== "unreachable") {
      // The timers stop before the callback runs, so the verdict is given once and a later cancel
      // does nothing.
      this.#end();
      this.#onVerdict(result.outcome);
    }
    // Only for a code: the timer polls again by itself, but without the code.
    else if (code) this.state.setState({ problem: S.lupUnreachable });
  }
}

export const isWholeCode = (typed: string): boolean => /^\d{8}$/.test(typed.replaceAll(" ", ""));
