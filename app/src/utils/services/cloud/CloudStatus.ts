import { createStore } from "zustand/vanilla";

const checkAgainAfter = 20_000;
const trustedFor = 5_000;
/** A page that asks for nothing by itself hears of an outage no later than this. */
const watchEvery = 60_000;

/** Whether the brand backend can be reached right now. Optimistic until a probe says otherwise. */
export class CloudStatus {
  readonly reachable = createStore(() => true);
  /** Hears when a probe finds the backend there again, or after somebody's call had failed. */
  readonly onBack = new Set<() => void>();
  /** Since when the backend has been away. */
  awaySince: number | undefined;
  /** Since when the websocket has brought nothing, though somebody listens. */
  socketSilentSince: () => number | undefined = () => undefined;
  readonly #probe: () => Promise<boolean>;
  #lastRun = -Infinity;
  #toldAt = -Infinity;
  /** When a call that failed may be tried again, though the backend was there all the time. */
  #retryAt: number | undefined;
  #running: Promise<boolean> | undefined;
  #next: ReturnType<typeof setTimeout> | undefined;

  constructor(probe: () => Promise<boolean>) {
    this.#probe = probe;
  }

  /** Since when nothing new may have come from one of the two. */
  get silentSince(): number | undefined {
    const since = Math.min(this.awaySince ?? Infinity, this.socketSilentSince() ?? Infinity);
    return since === Infinity ? undefined : since;
  }

  /** Single-flight: callers that ask while a probe runs share its answer. */
  check(): Promise<boolean> {
    clearTimeout(this.#next);
    this.#next = undefined;
    return (this.#running ??= this.#run().finally(() => (this.#running = undefined)));
  }

  /** Somebody's call failed. A burst of failures starts one probe, not many. */
  reportFailure() {
    // Back-off: one that fails every time must not go round in circles.
    this.#retryAt ??= Math.max(performance.now() + checkAgainAfter, this.#toldAt + watchEvery);
    if (!this.reachable.getState()) return;
    this.#checkIn(Math.max(0, this.#lastRun + trustedFor - performance.now()));
  }

  /** Asks now and then while somebody looks. Gives the way to end that. */
  watch(isOnScreen: () => boolean): () => void {
    const timer = setInterval(() => {
      if (isOnScreen() && performance.now() - this.#lastRun >= watchEvery) void this.check();
    }, watchEvery);
    return () => clearInterval(timer);
  }

  #checkIn(wait: number) {
    if (wait === 0) void this.check();
    else this.#next ??= setTimeout(() => void this.check(), wait);
  }

  async #run() {
    this.#lastRun = performance.now();
    const reachable = await this.#probe().catch(() => false);
    const wasAway = this.awaySince !== undefined;
    this.awaySince = reachable ? undefined : (this.awaySince ?? Date.now());
    this.reachable.setState(reachable, true);
    const wait = reachable ? (this.#retryAt ?? Infinity) - performance.now() : checkAgainAfter;
    if (reachable && (wasAway || wait <= 0)) {
      this.#retryAt = undefined;
      this.#toldAt = performance.now();
      for (const tell of this.onBack) tell();
    } else if (wait !== Infinity) this.#checkIn(wait);
    return reachable;
  }
}

/** Any answer below 500 counts: the server is there, whatever it thinks of the request. */
export const probeHealth = (fetch: typeof globalThis.fetch, brandUrl: string) => async () => {
  const reply = await fetch(`${brandUrl}/api/health`, {
    signal: AbortSignal.timeout(5_000),
    cache: "no-store",
  });
  await reply.text();
  return reply.status < 500;
};
