import { isTimeout } from "@kestrin/client";
import { passedSince } from "@/utils/passedSince";
import { openSession, type Session } from "../protocol/Security1";
import { readStationState, sendCredentials, type StationState } from "../protocol/wifiConfig";
import { scanNetworks, type WifiNetwork } from "../protocol/wifiScan";
import { pause, within } from "../waiting";
import type { Connector } from "./connectors";

/** The phone didn't get as far as talking to the device. */
export class OutOfReach extends Error {
  override name = "OutOfReach";
}

/** The device can't be found any more: it has joined a network, or is off. */
const hasVanished = (error: unknown) => error instanceof OutOfReach && isTimeout(error.cause);

/** In milliseconds. */
export const usualLimits = {
  session: 15_000,
  scan: 20_000,
  statusEvery: 2000,
  statusFor: 60_000,
  claimEvery: 3000,
  claimFor: 60_000,
};
export type Limits = typeof usualLimits;

export type JoinResult = Exclude<StationState, "connecting"> | "noAnswer";

/** The device that is being set up. Every request opens a session if there is none. */
export class NewDevice {
  pop: string;
  readonly #connector: Connector;
  readonly #limits: Limits;
  #session: Session | undefined;

  constructor(connector: Connector, pop: string, limits: Limits) {
    this.#connector = connector;
    this.pop = pop;
    this.#limits = limits;
  }

  scan(signal: AbortSignal): Promise<WifiNetwork[]> {
    const wait = () => pause(500, signal);
    return this.#askTwice(signal, this.#limits.scan, (session) => scanNetworks(session, wait));
  }

  send(network: WifiNetwork, password: string, signal: AbortSignal): Promise<void> {
    return this.#askTwice(signal, this.#limits.session, (session) =>
      sendCredentials(session, network.ssid, password),
    );
  }

  /** While a device joins, it changes its channel and often disconnects the phone, so failed requests are repeated. */
  async waitUntilJoined(signal: AbortSignal): Promise<JoinResult> {
    const { statusEvery, statusFor, session } = this.#limits;
    const begun = Date.now();
    let isLate = false;
    while (!isLate) {
      await pause(statusEvery, signal);
      // Measured before the request, so that a phone that slept through the wait still asks once.
      isLate = passedSince(begun) >= statusFor;
      const state = await this.#ask(signal, session, readStationState).catch(
        (error: unknown): JoinResult | "connecting" => (hasVanished(error) ? "noAnswer" : "connecting"),
      );
      if (state !== "connecting") return state;
    }
    return "noAnswer";
  }

  release(): Promise<void> {
    this.#session = undefined;
    return this.#connector.release();
  }

  /** Retries once: a session may have ended unnoticed while people were choosing or typing, or break at any moment. */
  async #askTwice<T>(signal: AbortSignal, limit: number, question: (session: Session) => Promise<T>) {
    try {
      return await this.#ask(signal, limit, question);
    } catch (error) {
      if (hasVanished(error)) throw error;
      // A device also hangs up over a wrong PIN, which only the second failure shows.
      return this.#ask(signal, limit, question);
    }
  }

  async #ask<T>(signal: AbortSignal, limit: number, question: (session: Session) => Promise<T>) {
    signal.throwIfAborted();
    const session = this.#session ?? (await this.#connect(signal));
    // Without an answer the position in the key stream is unknown, so the session is kept only after one.
    this.#session = undefined;
    const over = new AbortController();
    // A request that timed out must not go on: the device may already have a new session, or be released.
    const whileAwaited: Session = async (...request) => {
      over.signal.throwIfAborted();
      return session(...request);
    };
    const answer = await within(limit, signal, question(whileAwaited)).finally(() => over.abort());
    this.#session = session;
    return answer;
  }

  async #connect(signal: AbortSignal) {
    const exchange = await this.#connector
      .open(signal)
      .catch((cause: unknown) => Promise.reject(new OutOfReach("The device is out of reach", { cause })));
    return within(this.#limits.session, signal, openSession(exchange, this.pop));
  }
}
