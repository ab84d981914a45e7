import { isPage, pause } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import { onOnline } from "@/platform/net/network";
import { passedSince } from "@/utils/passedSince";

const checkAgainAfter = 20_000;
const trustedFor = 5_000;
/** The latest time at which a page without requests of its own notices an outage. */
const watchEvery = 60_000;

type Probe = () => Promise<boolean>;

/** Whether the two servers can be reached right now. Optimistic until a probe says otherwise. */
export class CloudStatus {
  /** The brand backend, without which devices are switched on the local network. */
  readonly reachable = createStore(() => true);
  isPlatformThere = true;
  /**
   * Called when a server goes away or returns: what is on screen should then be loaded again. A reply from its own
   * server is current, whatever happened to the other one. With `isChanged` false it is only time to repeat failed
   * loads.
   */
  readonly onChange = new Set<(isChanged: boolean) => void>();
  /** Since when one of the servers has been away. */
  awaySince: number | undefined;
  /** Since when the websocket has received nothing, although there are subscribers. */
  socketSilentSince: () => number | undefined = () => undefined;
  /** When both servers had answered anything. */
  heardAt: () => number = () => -Infinity;
  /** No probes while the app isn't visible or nobody is signed in. They run on a sign-in or a return. */
  isNeeded: () => boolean = () => true;
  readonly #probe: Probe;
  readonly #probePlatform: Probe;
  #lastRun = -Infinity;
  #toldAt = -Infinity;
  /** When a call failed that may be repeated, although the servers could be reached all the time. */
  #failedAt: number | undefined;
  #running: Promise<boolean> | undefined;
  #next: ReturnType<typeof setTimeout> | undefined;

  constructor(probe: Probe, probePlatform: Probe = async () => true) {
    this.#probe = probe;
    this.#probePlatform = probePlatform;
  }

  /** Since when one of the two may have sent nothing new. */
  get silentSince(): number | undefined {
    const since = Math.min(this.awaySince ?? Infinity, this.socketSilentSince() ?? Infinity);
    return since === Infinity ? undefined : since;
  }

  /**
   * For a start, whose own calls usually show it. A probe runs if one of them has failed, or if a server doesn't
   * answer.
   */
  async checkAtStart(): Promise<boolean> {
    for (let looks = 0; looks < 5 && this.#lastRun === -Infinity; looks++) {
      if (passedSince(this.heardAt()) < watchEvery) return true;
      await pause(500);
    }
    return this.check();
  }

  /** Single-flight: callers that ask while a probe runs share its answer. */
  check(): Promise<boolean> {
    clearTimeout(this.#next);
    this.#next = undefined;
    return (this.#running ??= this.#run().finally(() => (this.#running = undefined)));
  }

  /** Somebody's call failed. A burst of failures starts one probe, not many. */
  reportFailure() {
    this.#failedAt ??= Date.now();
    if (this.awaySince !== undefined) return;
    this.#checkIn(Math.max(0, trustedFor - passedSince(this.#lastRun)));
  }

  /**
   * Runs a probe when a server has been silent for a while, and at once when this phone's clock was changed, because
   * the answer has the server's time. Returns a function that stops this.
   */
  watch(): () => void {
    const clock = () => Date.now() - performance.now();
    const begun = Date.now();
    let last = clock();
    const timer = setInterval(() => {
      const isMoved = Math.abs(clock() - last) > 1000;
      last = clock();
      const isDue = Math.min(...[begun, this.#lastRun, this.heardAt()].map(passedSince)) >= watchEvery;
      if ((isMoved || isDue) && this.isNeeded()) void this.check();
    }, 1000);
    // When the phone is online again, the probe doesn't wait for its next turn.
    const stop = onOnline(() => this.awaySince !== undefined && this.isNeeded() && void this.check());
    return () => {
      clearInterval(timer);
      stop();
    };
  }

  #checkIn(wait: number) {
    if (wait === 0) void this.check();
    else
      this.#next ??= setTimeout(() => {
        this.#next = undefined;
        if (this.isNeeded()) void this.check();
      }, wait);
  }

  async #run() {
    this.#lastRun = Date.now();
    const ask = (probe: Probe) => probe().catch(() => false);
    const [reachable, isPlatformThere] = await Promise.all([ask(this.#probe), ask(this.#probePlatform)]);
    const isChanged = reachable !== this.reachable.getState() || isPlatformThere !== this.isPlatformThere;
    const isThere = reachable && isPlatformThere;
    this.awaySince = isThere ? undefined : (this.awaySince ?? Date.now());
    this.isPlatformThere = isPlatformThere;
    this.reachable.setState(reachable, true);
    // A limit for retries: a load that fails every time must not run in a loop.
    const untilRetry = () =>
      this.#failedAt === undefined
        ? Infinity
        : Math.max(checkAgainAfter - passedSince(this.#failedAt), watchEvery - passedSince(this.#toldAt));
    if (isChanged || untilRetry() <= 0) {
      this.#failedAt = undefined;
      this.#toldAt = Date.now();
      for (const tell of this.onChange) tell(isChanged);
    }
    const wait = Math.min(isThere ? Infinity : checkAgainAfter, untilRetry());
    if (wait !== Infinity) this.#checkIn(wait);
    return reachable;
  }
}

/**
 * Any status below 500 counts: the server is there, whatever it says about the request. A web page doesn't, nor a
 * redirect: a public network sends both in the server's place.
 */
export const isFromServer = (reply: Response): boolean =>
  (reply.ok || (reply.status >= 400 && reply.status < 500)) && !isPage(reply);

export const probeServer = (fetch: typeof globalThis.fetch, address: () => string) => async () => {
  const reply = await fetch(address(), {
    signal: AbortSignal.timeout(5_000),
    cache: "no-store",
  });
  await reply.text();
  return isFromServer(reply);
};
