import { createTurns } from "@kestrin/client";
import { createStore } from "zustand/vanilla";
import { S } from "@/generated/S";
import type { Position } from "@/platform/position";
import { isRefused } from "@/utils/services/failure/failureOf";
import * as read from "@/utils/read";
import { passedSince } from "@/utils/passedSince";
import { report, type Backend, type Phone } from "./report";
import { sharesAnywhere } from "./sharesAnywhere";
import { untilSignOut, type Consent } from "./untilSignOut";

const pause = 30_000;
const lookEvery = 120_000;
const askAgainAfter = 60 * 60_000;
const metres = 75;

const hasLocationAutomation = async (backend: Backend) =>
  read
    .objectsIn(await backend.get("/api/automations"), "automations")
    .some(({ kind, enabled }) => kind === "geofence" && enabled === true);

/** A refusal means no. No answer or a server error leaves it unknown. */
const afterFailure = (error: unknown) => (isRefused(error) ? false : undefined);

/** @public Reports where the phone is, also behind other apps, for as long as an automation or a home needs it. */
export class GeofenceBackgroundService {
  static readonly instance = untilSignOut(
    (backend, phone, consent) => new GeofenceBackgroundService(backend, phone, consent),
  );

  readonly #backend: Backend;
  readonly #phone: Phone;
  #stream: Promise<() => Promise<void>> | undefined;
  #closing: Promise<unknown> = Promise.resolve();
  /** Runs the calls of `sync` one after the other, so that the last one decides. */
  readonly #inTurn = createTurns();
  /** Counts the calls of `stop`, so that a `sync` from before one doesn't start the stream after it. */
  #stops = 0;
  #lastReport = -Infinity;
  #lookedAt = -Infinity;
  #askedAt = -Infinity;
  #newest: Position | undefined;
  #next: ReturnType<typeof setTimeout> | undefined;
  readonly #consent: Consent;
  /** True while something may wait in vain for this phone's location. */
  readonly isSilent = createStore(() => false);

  constructor(backend: Backend, phone: Phone, consent: Consent) {
    this.#backend = backend;
    this.#phone = phone;
    this.#consent = consent;
  }

  /**
   * Starts or stops the location stream as needed, and returns whether it runs. `ask` is for when people have just
   * switched on something that needs it. A phone on which they have never decided offers it once something needs it.
   */
  async sync({ ask = false } = {}): Promise<boolean> {
    const stops = this.#stops;
    const isWanted = () => stops === this.#stops;
    let isWall = false;
    const decide = async () => {
      const before = await this.#consent.given();
      isWall = before === "wall";
      const isNew = before === undefined && !ask;
      if (ask && !isWall) await this.#consent.set(true);
      const mayTell = !isWall && (ask || before !== "no");
      // Where nothing runs and nothing can be started, the servers needn't say whether it is needed.
      if (!this.#stream && !(mayTell && (ask || (await this.#isDue(isNew))))) return;
      const needed = mayTell ? (isWanted() ? await this.#needed() : undefined) : false;
      if (needed === false) await this.#close();
      else if (needed && isWanted()) {
        if (isNew) await this.#offer();
        else if (!this.#stream) await this.#start(ask, isWanted);
      }
    };
    await this.#inTurn(decide).catch(() => undefined);
    this.isSilent.setState(!isWall && !this.#stream);
    return this.#stream !== undefined;
  }

  /** People who haven't decided yet may not need it at all, so that is checked at the start and then once an hour. */
  async #isDue(isNew: boolean) {
    if (isNew) return passedSince(this.#askedAt) >= askAgainAfter;
    return (await this.#phone.positionAccess()) === "granted";
  }

  async #offer() {
    await this.#consent.set(false);
    this.#consent.offer(() => void this.sync({ ask: true }));
  }

  /** Needed for a phone that lies still, because the stream reports only movement. */
  async reportNow() {
    const stream = this.#stream;
    if (passedSince(this.#lookedAt) < lookEvery) return;
    this.#lookedAt = Date.now();
    try {
      const position = await this.#phone.currentPosition();
      if (stream && stream === this.#stream) this.#onPosition(position);
    } catch {
      // Location is off, or none was found in time: the next return tries again.
      this.#lookedAt = -Infinity;
    }
  }

  async stop() {
    this.#stops++;
    await this.#close();
  }

  /** Undefined if the servers don't tell. */
  async #needed() {
    this.#askedAt = Date.now();
    const forAutomations = await hasLocationAutomation(this.#backend).catch(afterFailure);
    if (forAutomations) return true;
    const forHomes = await sharesAnywhere(this.#backend).catch(afterFailure);
    return forHomes === false ? forAutomations : forHomes;
  }

  async #start(ask: boolean, isWanted: () => boolean) {
    const phone = this.#phone;
    const access = await (ask ? phone.askForPosition() : phone.positionAccess());
    await this.#closing;
    if (access !== "granted" || !isWanted()) return;

    const wish = { metres, title: S.locNotifTitle, text: S.locNotifText };
    const forget = () => {
      if (isRunning()) this.#stream = undefined;
    };
    const stream = phone.followPosition(
      wish,
      (position) => isRunning() && this.#onPosition(position),
      forget,
    );
    const isRunning = (): boolean => this.#stream === stream;
    this.#stream = stream;
    try {
      await stream;
    } catch {
      return forget();
    }
    void this.reportNow();
  }

  /** Throttled. The last position is always sent: it may be the one that shows people at home. */
  #onPosition(position: Position) {
    this.#newest = position;
    this.#next ??= setTimeout(() => void this.#send(), Math.max(0, pause - passedSince(this.#lastReport)));
  }

  async #send() {
    const [position, stream] = [this.#newest!, this.#stream];
    this.#lastReport = Date.now();
    const hasArrived = await report(this.#backend, position);
    if (stream !== this.#stream) return;
    // A guest's time in a home may have ended while the phone was in a pocket.
    if (passedSince(this.#askedAt) >= askAgainAfter) void this.sync();
    this.#next = undefined;
    if (this.#newest !== position || !hasArrived) this.#onPosition(this.#newest!);
  }

  #close() {
    const stream = this.#stream;
    this.#stream = undefined;
    clearTimeout(this.#next);
    this.#next = undefined;
    this.#lookedAt = -Infinity;
    if (stream) this.#closing = stream.then((end) => end()).catch(() => undefined);
    return this.#closing;
  }
}
