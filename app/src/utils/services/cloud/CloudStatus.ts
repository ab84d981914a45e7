import { createStore } from "zustand/vanilla";

const checkAgainAfter = 20_000;
const trustedFor = 5_000;

/** Whether the brand backend can be reached right now. Optimistic until a probe says otherwise. */
export class CloudStatus {
  readonly reachable = createStore(() => true);
  readonly #probe: () => Promise<boolean>;
  #lastRun = -Infinity;
  #running: Promise<boolean> | undefined;
  #again: ReturnType<typeof setTimeout> | undefined;

  constructor(probe: () => Promise<boolean>) {
    this.#probe = probe;
  }

  /** Callers that ask while a probe runs share its answer. */
  check(): Promise<boolean> {
    return (this.#running ??= this.#run().finally(() => (this.#running = undefined)));
  }

  /** Somebody's call failed. A burst of failures starts one probe, not many. */
  reportFailure() {
    if (performance.now() - this.#lastRun >= trustedFor) void this.check();
  }

  async #run() {
    this.#lastRun = performance.now();
    const reachable = await this.#probe().catch(() => false);
    this.reachable.setState(reachable, true);
    clearTimeout(this.#again);
    if (!reachable) this.#again = setTimeout(() => void this.check(), checkAgainAfter);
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
