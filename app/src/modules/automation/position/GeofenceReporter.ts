import { report, type Backend, type Phone } from "./report";
import { untilSignOut } from "./untilSignOut";
import { passedSince } from "@/utils/passedSince";

const pause = 120_000;

/** One position when the app comes on screen. It never asks for access. */
export class GeofenceReporter {
  static readonly instance = untilSignOut((backend, phone) => new GeofenceReporter(backend, phone));

  readonly #backend: Backend;
  readonly #phone: Phone;
  #lastReport = -Infinity;
  #attempt: object | undefined;

  constructor(backend: Backend, phone: Phone) {
    this.#backend = backend;
    this.#phone = phone;
  }

  async reportNow() {
    if (this.#attempt || passedSince(this.#lastReport) < pause) return;
    const attempt = (this.#attempt = {});
    try {
      if ((await this.#phone.positionAccess()) !== "granted") return;
      const position = await this.#phone.currentPosition();
      if (this.#attempt !== attempt) return;
      await report(this.#backend, position);
      this.#lastReport = Date.now();
    } catch {
      // Location is off, or none was found in time: the next return tries again.
    } finally {
      if (this.#attempt === attempt) this.#attempt = undefined;
    }
  }

  /** A position that is still being looked for goes to nobody. */
  stop() {
    this.#attempt = undefined;
  }
}
