import type { CloudStatus } from "../cloud/CloudStatus";
import type { OvLogger } from "../logger/OvLogger";

type Step = (now: { readonly reachable: boolean }) => unknown;

/** What is done whenever the app comes on screen with somebody signed in: after its start and at every return. */
export class ForegroundWork {
  /** A service adds its own here. The steps run side by side, once it is known whether the cloud answers. */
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
    // Whatever the servers said before, people who come back may find them gone.
    const reachable = await (isStart ? this.#cloudStatus.checkAtStart() : this.#cloudStatus.check());
    const results = await Promise.allSettled([...this.steps].map(async (step) => step({ reachable })));
    for (const result of results)
      if (result.status === "rejected") this.#logger.error("work on return to the app failed", result.reason);
  }
}
