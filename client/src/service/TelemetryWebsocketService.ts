import { text } from "../model/read";
import { parseWebsocketDataMessage } from "../model/telemetryUpdates";
import { Pulse } from "./Pulse";
import {
  subscriptionOf,
  writeCommand,
  type Subscription,
  type TelemetrySubscriber,
} from "./TelemetrySubscriber";

/** What live telemetry needs of the signed-in client. */
export interface TelemetrySession {
  isJwtTokenValid(): boolean;
  getAccessToken(): string | undefined;
  /** Signs the user out when the server refuses; a lost network leaves the tokens alone. */
  refreshJwtToken(): Promise<void>;
}

/** The maximum jitter: after an outage, the phones must not all reconnect at the same moment. */
const REOPEN_WITHIN = 2_000;
const CLOSE_IDLE_AFTER = 90_000;
/** An unreadable frame may come again with every new subscription, so this limits how often all subscribe again. */
const START_OVER_ONCE_IN = 10_000;
const COMMANDS_PER_FRAME = 10;

/** Close codes without a fault: the server goes away, or the network is gone. */
const GOING_AWAY = 1001;
const ABNORMAL = 1006;

const logError = (code: number, message: string | undefined) =>
  console.warn(message || `WebSocket Error: error code - ${code}.`);

const readFrame = (frame: unknown) => {
  try {
    return parseWebsocketDataMessage(text(frame));
  } catch (error) {
    console.warn("Failed to process websocket message:", error);
    return undefined;
  }
};

const addressOf = (serverAddress: string) => {
  const url = new URL("/api/ws", serverAddress);
  url.protocol = url.protocol === "https:" ? "wss:" : "ws:";
  return url.href;
};

/**
 * One websocket for all live values. It opens for the first subscriber and reconnects as long as there is any. Command
 * numbers count from 1 on every socket, so nothing of an earlier one is ever reused.
 *
 * Frames are read on this thread, as pages of records are: a worker would have to hand the result back, which costs
 * this thread about as much as reading it (see `client/bench`), and frames could get out of order.
 */
export class TelemetryWebsocketService {
  /** Since when there have been subscribers without a working connection. Undefined while values can arrive. */
  silentSince: number | undefined;
  readonly #session: TelemetrySession;
  readonly #address: string;
  readonly #subscriptions = new Set<Subscription>();
  readonly #byCmdId = new Map<number, Subscription>();
  readonly #pulse = new Pulse({ ask: () => this.#probe(), giveUp: () => this.reconnect() });
  #socket: WebSocket | undefined;
  #isRefreshing = false;
  #isResting = false;
  /** The token that the open socket has authenticated with. */
  #token: string | undefined;
  #lastCmdId = 0;
  #probing: Subscription | undefined;
  #startedOverAt = -Infinity;
  #startOverTimer: ReturnType<typeof setTimeout> | undefined;
  #reopenTimer: ReturnType<typeof setTimeout> | undefined;
  #idleTimer: ReturnType<typeof setTimeout> | undefined;

  constructor(session: TelemetrySession, serverAddress: string) {
    this.#session = session;
    this.#address = addressOf(serverAddress);
  }

  /** Returns the function that ends the subscription. */
  subscribe(subscriber: TelemetrySubscriber): () => void {
    const subscription = subscriptionOf(subscriber);
    this.#subscriptions.add(subscription);
    clearTimeout(this.#idleTimer);
    this.#idleTimer = undefined;
    if (this.#socket?.readyState === WebSocket.OPEN) this.#start([subscription]);
    else this.#open();
    return () => this.#unsubscribe(subscription);
  }

  /** Closes the socket and drops all subscribers: their data belongs to the session that ended. */
  reset(): void {
    this.#subscriptions.clear();
    this.#hangUp();
  }

  /** Opens a new socket, on which all subscribers get the current values. */
  reconnect(): void {
    // The pause was intended, and is no outage.
    if (this.#isResting) this.silentSince = undefined;
    this.#isResting = false;
    this.#hangUp();
    this.#open();
  }

  /** Closes the socket until `reconnect`, while the app isn't visible. Subscribers stay, and may come and go. */
  rest(): void {
    this.#isResting = true;
    this.#hangUp();
  }

  /** A socket keeps the rights of the token that it began with. */
  followToken(): void {
    if (this.#token !== undefined && this.#token !== this.#session.getAccessToken()) this.reconnect();
  }

  #unsubscribe(subscription: Subscription) {
    if (!this.#subscriptions.delete(subscription) || subscription.cmdId === undefined) return;
    this.#byCmdId.delete(subscription.cmdId);
    this.#send([writeCommand(subscription, true)]);
  }

  #start(subscriptions: readonly Subscription[]) {
    if (subscriptions.length > 0) this.#pulse.asked();
    for (const subscription of subscriptions) {
      subscription.cmdId = ++this.#lastCmdId;
      this.#byCmdId.set(subscription.cmdId, subscription);
    }
    for (let at = 0; at < subscriptions.length; at += COMMANDS_PER_FRAME)
      this.#send(
        subscriptions
          .slice(at, at + COMMANDS_PER_FRAME)
          .map((subscription) => writeCommand(subscription, false)),
      );
  }

  /** Every subscription is answered at once, so a second one of something already followed serves as a ping. */
  #probe() {
    const [any] = this.#subscriptions;
    if (!any) return;
    this.#probing = { ...any, cmdId: ++this.#lastCmdId };
    this.#send([writeCommand(this.#probing, false)]);
    this.#pulse.asked();
  }

  /** The lost value may have been for any subscriber, so all of them subscribe again. */
  #startOver() {
    const wait = Math.max(0, this.#startedOverAt + START_OVER_ONCE_IN - performance.now());
    this.#startOverTimer ??= setTimeout(() => {
      this.#startedOverAt = performance.now();
      this.reconnect();
    }, wait);
  }

  /** The first frame on a socket carries the token. */
  #send(cmds: readonly ReturnType<typeof writeCommand>[]) {
    const authCmd = { cmdId: 0, type: "AUTH", token: this.#session.getAccessToken() };
    this.#socket?.send(JSON.stringify(this.#token === undefined ? { cmds, authCmd } : { cmds }));
    this.#token ??= authCmd.token;
  }

  #open() {
    if (this.#socket || this.#isRefreshing || this.#isResting) return;
    this.#noteSilence();
    if (this.#subscriptions.size === 0) return;
    if (this.#session.isJwtTokenValid()) this.#connect();
    else void this.#refreshAndConnect();
  }

  #noteSilence() {
    this.silentSince = this.#subscriptions.size > 0 ? (this.silentSince ?? Date.now()) : undefined;
  }

  #openLater() {
    clearTimeout(this.#reopenTimer);
    this.#reopenTimer = setTimeout(() => this.#open(), Math.random() * REOPEN_WITHIN);
  }

  async #refreshAndConnect() {
    this.#isRefreshing = true;
    try {
      await this.#session.refreshJwtToken();
      if (this.#subscriptions.size > 0 && !this.#isResting) this.#connect();
    } catch {
      // After a sign-out there is no reason to reconnect.
      if (this.#session.getAccessToken() !== undefined) this.#openLater();
    } finally {
      this.#isRefreshing = false;
    }
  }

  #connect() {
    let socket: WebSocket;
    try {
      socket = new WebSocket(this.#address);
    } catch (error) {
      // A page served over https may not open a plain websocket.
      console.warn("WebSocket error event:", error);
      this.#openLater();
      return;
    }
    this.#socket = socket;
    this.#pulse.asked();
    /** Ignores events of a socket that was given up. */
    const listen = <K extends keyof WebSocketEventMap>(type: K, run: (event: WebSocketEventMap[K]) => void) =>
      socket.addEventListener(type, (event) => {
        if (socket === this.#socket) run(event);
      });
    listen("open", () => this.#onOpen());
    listen("message", ({ data }) => this.#onMessage(data));
    listen("error", () => console.warn("WebSocket error event"));
    listen("close", (event) => this.#onClose(event));
  }

  #onOpen() {
    this.#pulse.heard();
    if (this.#subscriptions.size === 0) {
      this.#hangUp();
      return;
    }
    for (const subscription of [...this.#subscriptions]) {
      if (!subscription.wasCut) continue;
      subscription.wasCut = false;
      try {
        subscription.subscriber.onReconnect?.();
      } catch (error) {
        console.warn("Failed to tell of a reconnect:", error);
      }
    }
    this.#start([...this.#subscriptions].filter(({ cmdId }) => cmdId === undefined));
  }

  #onMessage(frame: unknown) {
    this.#pulse.heard();
    this.silentSince = undefined;
    const update = readFrame(frame);
    if (!update) this.#startOver();
    else if (this.#probing && "subscriptionId" in update && update.subscriptionId === this.#probing.cmdId) {
      this.#send([writeCommand(this.#probing, true)]);
      this.#probing = undefined;
    } else this.#deliver(update);
    if (this.#subscriptions.size === 0)
      this.#idleTimer ??= setTimeout(() => this.#hangUp(), CLOSE_IDLE_AFTER);
  }

  #deliver(update: ReturnType<typeof parseWebsocketDataMessage>) {
    try {
      if (update.errorCode) logError(update.errorCode, update.errorMsg);
      if ("subscriptionId" in update) {
        const asked = this.#byCmdId.get(update.subscriptionId);
        if (update.errorCode) asked?.subscriber.onRefused?.();
        else asked?.subscriber.onData?.({ ...update, data: { ...asked.noNews, ...update.data } });
      } else if (!update.errorCode) this.#byCmdId.get(update.cmdId)?.subscriber.onCmdUpdate?.(update);
    } catch (error) {
      console.warn("Failed to process websocket message:", error);
    }
  }

  #onClose({ code, reason }: CloseEvent) {
    if (code > GOING_AWAY && code !== ABNORMAL) logError(code, reason);
    this.#forgetSocket();
    if (this.#subscriptions.size > 0) this.#openLater();
  }

  #hangUp() {
    const socket = this.#socket;
    this.#forgetSocket();
    socket?.close();
  }

  #forgetSocket() {
    clearTimeout(this.#idleTimer);
    this.#idleTimer = undefined;
    clearTimeout(this.#startOverTimer);
    this.#startOverTimer = undefined;
    this.#pulse.stop();
    this.#noteSilence();
    this.#probing = undefined;
    this.#socket = undefined;
    this.#token = undefined;
    this.#lastCmdId = 0;
    this.#byCmdId.clear();
    for (const subscription of this.#subscriptions) {
      subscription.wasCut ||= subscription.cmdId !== undefined;
      subscription.cmdId = undefined;
    }
  }
}
