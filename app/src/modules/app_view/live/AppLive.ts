import { isObject, type OrvantaClient } from "@kestrin/client";
import { callDevice, DeviceRefusal } from "@/utils/services/device/callDevice";
import { whyNotSwitched } from "@/utils/services/device/whyNotSwitched";
import type { LiveKey, LiveValues } from "@/utils/services/live/LiveValues";
import { isDeviceRef, type AppBinding } from "../design/AppBinding";
import type { AppWidget } from "../design/AppWidget";
import { fromWire } from "../values/codec";
import { hasBrokenTemplate, optimisticValue } from "../values/payload";
import { replyRefuses } from "../values/reply";
import { zigbeeParams } from "../values/zigbee";
import { Channel, type AppReading } from "./Channel";
import { followedKeys } from "./followedKeys";
import { readHistory, readTextHistory } from "./history";
import { serverNow } from "@/utils/serverTime";

interface Needs {
  readonly values: Pick<LiveValues, "listen" | "read">;
  readonly client: Pick<OrvantaClient, "getDeviceService" | "getAttributeService">;
}

/** `ok` says that the device answered. Whether it agreed, `replyRefuses` tells. */
export interface AppAnswer {
  readonly ok: boolean;
  readonly response: unknown;
  /** Why the command wasn't taken. */
  readonly error?: unknown;
}

const unanswered: AppAnswer = { ok: false, response: undefined };

/** What these send is a secret, and a reply may repeat it: neither ever becomes a reading. */
const secretKinds = new Set(["password", "secureaction"]);

const enrol = <T>(byKey: Map<string, Set<T>>, key: string, one: T) => {
  const all = byKey.get(key) ?? new Set();
  byKey.set(key, all.add(one));
  return () => {
    if (all.delete(one) && all.size === 0) byKey.delete(key);
  };
};

/** The readings of one page under "<device id>:<channel>", and the way its commands take. */
export class AppLive {
  readonly #needs: Needs;
  readonly #subscriptions = new Map<string, () => void>();
  readonly #channels = new Map<string, Channel>();
  /** What tiles see. It falls behind the channels while the page is paused. */
  readonly #shown = new Map<string, AppReading | undefined>();
  readonly #listeners = new Map<string, Set<() => void>>();
  readonly #hearers = new Map<string, Set<(reading: AppReading) => void>>();
  #isPaused = false;
  #newest = 0;

  constructor(needs: Needs) {
    this.#needs = needs;
  }

  /** When the newest reading was made; 0 before the first. */
  get newest(): number {
    return this.#newest;
  }

  get paused(): boolean {
    return this.#isPaused;
  }

  /** Readings go on being stored. What people switch meanwhile, and a tile's first value, still show. */
  pause(isPaused: boolean) {
    this.#isPaused = isPaused;
    if (!isPaused) for (const key of this.#channels.keys()) this.#show(key);
  }

  reading(key: string | undefined): AppReading | undefined {
    return key === undefined ? undefined : this.#shown.get(key);
  }

  /** Tells of each change of one reading until the result is called. Views use `useReading`. */
  listen(key: string, listener: () => void): () => void {
    return enrol(this.#listeners, key, listener);
  }

  /** Hands over every report of a key, also those between two drawings, and some of them twice. */
  hearEach(key: string, hearer: (reading: AppReading) => void): () => void {
    return enrol(this.#hearers, key, hearer);
  }

  /** A reading that is older than the stored one is ignored. */
  put(key: string, value: unknown, ts: number) {
    this.#channel(key).report({ value, ts });
    for (const hear of this.#hearers.get(key) ?? []) hear({ value, ts });
    this.#newest = Math.max(this.#newest, ts);
    if (!this.#isPaused || !this.#shown.get(key)) this.#show(key);
  }

  /** From now on these tiles are fed, and no others. What they have in common with the last ones goes on unbroken. */
  follow(widgets: readonly AppWidget[]) {
    const wanted = new Map(
      widgets.flatMap(followedKeys).map((of) => [`${of.type} ${of.deviceId}:${of.key}`, of]),
    );
    for (const [name, stop] of this.#subscriptions) {
      if (wanted.delete(name)) continue;
      stop();
      this.#subscriptions.delete(name);
    }
    for (const [name, of] of wanted) this.#subscriptions.set(name, this.#subscribe(of));
  }

  /** Ends all subscriptions and forgets all readings. Replies that are still to come change nothing. */
  dispose() {
    this.follow([]);
    this.#channels.clear();
    this.#shown.clear();
  }

  /** Fails when the history can't be read. */
  history(binding: AppBinding, hours: number, points?: number) {
    return readHistory(this.#needs.client, binding, hours, points);
  }

  /** Fails when the history can't be read. */
  textHistory(binding: AppBinding, hours: number, limit?: number) {
    return readTextHistory(this.#needs.client, binding, hours, limit);
  }

  /** Sends a command. Its value shows at once, and goes when the device refuses or doesn't answer. Never fails. */
  async request({ type, bind }: AppWidget, given: unknown): Promise<AppAnswer> {
    const { deviceId, rpc: method } = bind;
    const expected = optimisticValue(given);
    const params = method === "zigbee" ? zigbeeParams(bind, expected) : given;
    if (!isDeviceRef(deviceId) || method === undefined || params === undefined) return unanswered;
    if (type === "secureaction" && hasBrokenTemplate(bind)) return unanswered;

    const key = secretKinds.has(type) ? undefined : bind.key;
    const command = key === undefined ? undefined : this.#channel(key).command(expected);
    this.#show(key);
    try {
      const response = await callDevice(this.#needs.client, deviceId, {
        method,
        params,
        timeout: 6000,
        refusedBy: "tile",
      });
      const value = isObject(response) ? response["value"] : response;
      command?.keep(value == null || value === "" ? undefined : { value, ts: serverNow() });
      return { ok: true, response };
    } catch (error) {
      command?.undo();
      if (error instanceof DeviceRefusal) return { ok: true, response: error.reply, error };
      const message = whyNotSwitched(error, "", "");
      return message ? { ok: true, response: { status: "error", message }, error } : unanswered;
    } finally {
      this.#show(key);
    }
  }

  /** Whether the device took the command. */
  async send(widget: AppWidget, params: unknown): Promise<boolean> {
    const { ok, response } = await this.request(widget, params);
    return ok && !replyRefuses(response);
  }

  #subscribe(of: LiveKey) {
    const { values } = this.#needs;
    const key = `${of.deviceId}:${of.key}`;
    const take = () => {
      const heard = values.read(of);
      // The server answers for a key that was never reported, too.
      if (heard?.value !== undefined) this.put(key, fromWire(heard.value), heard.ts);
    };
    const stop = values.listen(of, take, ({ value, ts }) => {
      for (const hear of this.#hearers.get(key) ?? []) hear({ value: fromWire(value), ts });
    });
    take();
    return stop;
  }

  #channel(key: string) {
    const channel = this.#channels.get(key) ?? new Channel();
    this.#channels.set(key, channel);
    return channel;
  }

  #show(key: string | undefined) {
    if (key === undefined) return;
    const now = this.#channels.get(key)?.now;
    if (now === this.#shown.get(key)) return;
    this.#shown.set(key, now);
    for (const tell of this.#listeners.get(key) ?? []) tell();
  }
}
