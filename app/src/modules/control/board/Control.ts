import { createStore } from "zustand/vanilla";

export interface ControlView<State> {
  /** What people set, laid over what the device said. What neither has told is absent. */
  readonly shown: Partial<State>;
  readonly reading: "pending" | "done" | "failed";
  /** A command is on its way. */
  readonly isBusy: boolean;
}

export interface Wiring<State> {
  readonly send: (change: Partial<State>) => Promise<unknown>;
  readonly onFailed: (error: unknown) => void;
}

/**
 * One thing of a device that is read and set: an output, a dimmer, a light. One command is on its way at a time.
 * What people change meanwhile is merged into the next one, and what the device didn't take goes back.
 */
export class Control<State extends object> {
  readonly view = createStore<ControlView<State>>(() => ({ shown: {}, reading: "pending", isBusy: false }));
  readonly #wiring: Wiring<State>;
  #known: Partial<State> = {};
  /** What became true since the newest read began, whose answer may be older than that. */
  #sinceAsked: Partial<State> = {};
  #sent: Partial<State> | undefined;
  #waiting: Partial<State> | undefined;
  #held: Partial<State> | undefined;
  #timer: ReturnType<typeof setTimeout> | undefined;
  #working = Promise.resolve();

  constructor(wiring: Wiring<State>) {
    this.#wiring = wiring;
  }

  /** Never fails: without an answer the state is unknown. */
  async read(answer: Promise<Partial<State> | undefined>): Promise<void> {
    const since = (this.#sinceAsked = {});
    // A finger that went back to where it started has committed nothing.
    this.#held = undefined;
    const state = await answer.catch(() => undefined);
    if (since !== this.#sinceAsked) return;
    this.#known = { ...state, ...since };
    this.#show({ reading: state ? "done" : "failed" });
  }

  /** The device has said so. */
  take(state: Partial<State>) {
    this.#known = { ...this.#known, ...state };
    Object.assign(this.#sinceAsked, state);
    this.#show();
  }

  /** Shows what is under a finger, and sends nothing. */
  hold(state: Partial<State>) {
    this.#held = state;
    this.#show();
  }

  /** Shows a change and sends it. Never fails; it ends when nothing is on its way any more. */
  set(change: Partial<State>): Promise<void> {
    this.#add(change);
    return this.#flush();
  }

  /** The same once nothing has changed for so many milliseconds. */
  setAfter(pause: number, change: Partial<State>) {
    this.#add(change);
    this.#timer = setTimeout(() => void this.#flush(), pause);
  }

  /** Forgets a change whose pause isn't over. */
  cancel() {
    if (this.#timer === undefined) return;
    this.#stopTimer();
    this.#waiting = undefined;
    this.#show();
  }

  #add(change: Partial<State>) {
    this.#stopTimer();
    this.#held = undefined;
    this.#waiting = { ...this.#waiting, ...change };
    this.#show();
  }

  #flush() {
    this.#stopTimer();
    if (!this.#sent) this.#working = this.#work();
    return this.#working;
  }

  async #work() {
    let failure: { error: unknown } | undefined;
    while (this.#waiting && this.#timer === undefined) {
      const change = (this.#sent = this.#waiting);
      this.#waiting = undefined;
      this.#show();
      try {
        await this.#wiring.send(change);
        this.take(change);
      } catch (error) {
        failure = { error };
      }
      this.#sent = undefined;
    }
    this.#show();
    if (failure) this.#wiring.onFailed(failure.error);
  }

  #stopTimer() {
    clearTimeout(this.#timer);
    this.#timer = undefined;
  }

  #show(more?: Pick<ControlView<State>, "reading">) {
    const shown = { ...this.#known, ...this.#sent, ...this.#waiting, ...this.#held };
    this.view.setState({ shown, isBusy: this.#sent !== undefined, ...more });
  }
}
