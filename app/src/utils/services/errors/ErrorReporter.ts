import { createTurns, isObject, type OvStorage } from "@kestrin/client";
import { isConnectionError } from "@/utils/services/failure/failureOf";
import { passedSince } from "@/utils/passedSince";
import { readJson } from "@/utils/readJson";
import type { OvLogger } from "../logger/OvLogger";
import { withoutSecrets } from "./withoutSecrets";

export interface ErrorReport {
  readonly at: number;
  readonly type: string;
  readonly message: string;
  readonly stack: string;
  readonly version: string;
  readonly phone: string;
}

interface Needs {
  readonly storage: OvStorage;
  readonly logger: OvLogger;
  readonly version: string;
  readonly phoneModel: () => Promise<string>;
  /** Rejects, or gives false, if reports may not be sent yet; they are then stored. */
  readonly send: (reports: readonly ErrorReport[]) => Promise<boolean>;
}

const key = "ks_error_reports";
const most = 20;
const keptFor = 7 * 86_400_000;
const mostAMinute = 10;
const firstFlush = 20_000;

const isCalledOff = (error: unknown) => error instanceof DOMException && error.name === "AbortError";

const readReports = (text: string | undefined): ErrorReport[] => {
  const list = readJson(text);
  const isReport = (entry: unknown) => isObject(entry) && typeof entry["at"] === "number";
  return Array.isArray(list) ? (list.filter(isReport) as ErrorReport[]) : [];
};

/** Stores errors that people don't see, without any secrets, and sends them to the developers. Never fails itself. */
export class ErrorReporter {
  readonly #needs: Needs;
  #lastMinute: number[] = [];
  /** Changes the stored reports one at a time. */
  readonly #turns = createTurns();

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  init() {
    addEventListener("error", ({ error, message }) => {
      // The engine's remark when a long list measures its rows twice in one frame. Nothing went wrong.
      if (error || !message.startsWith("ResizeObserver loop")) this.report(error ?? message);
    });
    addEventListener("unhandledrejection", ({ reason }) => this.report(reason));
    setTimeout(() => void this.flush(), firstFlush);
  }

  report(error: unknown): void {
    const now = Date.now();
    this.#lastMinute = this.#lastMinute.filter((at) => passedSince(at) < 60_000);
    // A missing network is no fault of the app, nor is an aborted task, such as the animation of a page that people
    // have left.
    if (this.#lastMinute.length >= mostAMinute || isConnectionError(error) || isCalledOff(error)) return;
    this.#lastMinute.push(now);
    void this.#inTurn(async () =>
      this.#keep([...(await this.#kept()), await this.#reportOf(error, now)].slice(-most)),
    );
  }

  async #reportOf(error: unknown, at: number): Promise<ErrorReport> {
    const { name, message, stack = "" } = error instanceof Error ? error : new Error(String(error));
    return {
      at,
      type: name,
      message: withoutSecrets(message),
      stack: withoutSecrets(stack).slice(0, 4000),
      version: this.#needs.version,
      phone: await this.#needs.phoneModel(),
    };
  }

  flush(): Promise<void> {
    return this.#inTurn(async () => {
      const reports = await this.#kept();
      if (reports.length === 0) return;
      await this.#keep((await this.#needs.send(reports)) ? [] : reports);
    });
  }

  #inTurn(task: () => Promise<void>): Promise<void> {
    return this.#turns(task).catch((error: unknown) => {
      this.#needs.logger.info(`error reporter: ${String(error)}`);
    });
  }

  async #kept() {
    const oldest = Date.now() - keptFor;
    return readReports(await this.#needs.storage.getItem(key)).filter(({ at }) => at > oldest);
  }

  #keep(reports: readonly ErrorReport[]) {
    return this.#needs.storage.setItem(key, JSON.stringify(reports));
  }
}
