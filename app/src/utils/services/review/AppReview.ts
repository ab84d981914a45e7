import { isObject, type OvStorage } from "@kestrin/client";
import { readJson } from "@/utils/readJson";
import type { OvLogger } from "../logger/OvLogger";
import type { PhoneKey } from "../account/storedKeys";

interface Needs {
  readonly storage: OvStorage;
  readonly logger: OvLogger;
  readonly askForReview: () => Promise<void>;
  /** A display on the wall has nobody to ask. */
  readonly isWallMode: () => boolean;
  /** Calls back once nobody has touched the screen for some seconds. */
  readonly whenIdle: (callback: () => void) => void;
}

interface ReviewRecord {
  readonly firstStart: number;
  readonly controls: number;
  readonly lastAsked: number;
}

const key: PhoneKey = "ks_app_review";
const day = 86_400_000;

const isReviewDue = ({ firstStart, controls, lastAsked }: ReviewRecord, now: number): boolean =>
  controls >= 20 && now - firstStart >= 7 * day && now - lastAsked >= 90 * day;

/** Asks people for a rating in the store after they have used the app with success for a while. */
export class AppReview {
  readonly #needs: Needs;
  #record: ReviewRecord | undefined;
  #isWaiting = false;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  async init() {
    try {
      this.#record = await this.#read();
      await this.#keep(this.#record);
    } catch (error) {
      this.#needs.logger.error("app review: not started:", error);
    }
  }

  /** A device has carried out a command. There is no need to wait for this. */
  async controlSucceeded() {
    if (!this.#record) return;
    this.#record = { ...this.#record, controls: this.#record.controls + 1 };
    try {
      await this.#keep(this.#record);
      this.#askWhenIdle();
    } catch (error) {
      this.#needs.logger.error("app review: not counted:", error);
    }
  }

  /** Never in the middle of switching equipment. */
  #askWhenIdle() {
    const isDue = () =>
      this.#record !== undefined && isReviewDue(this.#record, Date.now()) && !this.#needs.isWallMode();
    if (this.#isWaiting || !isDue()) return;
    this.#isWaiting = true;
    this.#needs.whenIdle(() => {
      this.#isWaiting = false;
      if (!isDue() || !this.#record) return;
      this.#record = { ...this.#record, controls: 0, lastAsked: Date.now() };
      Promise.all([this.#keep(this.#record), this.#needs.askForReview()]).catch((error: unknown) =>
        this.#needs.logger.error("app review: not asked:", error),
      );
    });
  }

  async #read(): Promise<ReviewRecord> {
    const stored = readJson(await this.#needs.storage.getItem(key));
    const number = (name: keyof ReviewRecord, other: number) => {
      const value = isObject(stored) ? stored[name] : undefined;
      return typeof value === "number" ? value : other;
    };
    return {
      firstStart: number("firstStart", Date.now()),
      controls: number("controls", 0),
      lastAsked: number("lastAsked", 0),
    };
  }

  #keep(record: ReviewRecord) {
    return this.#needs.storage.setItem(key, JSON.stringify(record));
  }
}
