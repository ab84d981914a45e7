import type { CloudStatus } from "../cloud/CloudStatus";
import type { OvLogger } from "../logger/OvLogger";

type Step = (now: { readonly reachable: boolean }) => unknown;

/** Work for each time that the app comes to the front with a user signed in: after its start and at every return. */
export class ForegroundWork {
  /** Services add their steps here. They run in parallel, once it is known whether the cloud answers. */
  readonly steps = new Set<Step>();
  readonly #cloudStatus: CloudStatus;
  readonly #logger: OvLogger;
  #isStart = true;

  constructor(cloudStatus: CloudStatus, logger: OvLogger) {
    this.#cloudStatus = cloudStatus;
    this.#logger = logger;
  }

  async run() {
    const isStart = this.#isStart;
    this.#isStart = false;
    // The servers may have gone away since the last check.
    const reachable = await (isStart ? this.#cloudStatus.checkAtStart() : this.#cloudStatus.check());
    const results = await Promise.allSettled([...this.steps].map(async (step) => step({ reachable })));
    for (const result of results)
      if (result.status === "rejected") this.#logger.error("work on return to the app failed", result.reason);
  }
}
