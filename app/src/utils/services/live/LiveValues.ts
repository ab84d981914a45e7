import type { DeviceId, TelemetrySubscriber } from "@kestrin/client";
import { keepNewest } from "@/utils/keepNewest";
import { byTime, follows } from "@/utils/known";
import * as read from "@/utils/read";
import { serverNow } from "@/utils/serverTime";

export interface LiveValue {
  /** Values travel as texts; a key that was never reported has none. */
  readonly value: string | undefined;
  readonly ts: number;
  /** Nobody has confirmed it yet. */
  readonly isWish?: true;
  /** From the device's own reply, which may have come after the server had lost the device. */
  readonly isAnswer?: true;
  /** For an answer: the time of the device's last report before it, by its own clock. */
  readonly after?: number | undefined;
}

export interface LiveKey {
  readonly deviceId: string;
  readonly type: TelemetrySubscriber["type"];
  readonly key: string;
}

/** Of a live and a fetched value either can be the stale one. Both times are the server's. */
export const newer = (live: LiveValue | undefined, fetched: LiveValue | undefined) =>
  !live || (!live.isWish && fetched && byTime(fetched, live) > 0) ? fetched : live;

/**
 * Gets every value as it arrives, oldest first, also those that are never drawn. A `stored` one comes with a new
 * subscription, and may be old. It must not draw.
 */
type HearEach = (value: LiveValue, isStored: boolean) => void;

interface Entry {
  readonly feed: Feed;
  readonly listeners: Map<() => void, HearEach | undefined>;
  /** What views show; changes only between two drawings. */
  shown: LiveValue | undefined;
  newest: LiveValue | undefined;
}

/** One subscription, for all that is shown of a device. */
interface Feed {
  readonly of: Pick<LiveKey, "deviceId" | "type">;
  readonly entries: Map<string, Entry>;
  /** The keys that the server was asked for. */
  asked: ReadonlySet<string>;
  stop: () => void;
}

/** Ten times a second is as fast as an eye follows a figure. */
const drawEvery = 100;

/**
 * Reports come in bursts. Drawn at once, the first would take a frame for itself and make all others wait for the
 * next drawing. A value that fills an empty place doesn't wait.
 */
const gatherFor = 16;

/** An answered command is reported within this time. Until then, an older report on its way mustn't show. */
const reportedWithin = 1200;

/** For so long a command may be sent again, while the device hasn't reported that it was done. */
const awaitedFor = 60_000;

/** Enough for everything that people scrolled past a moment ago. */
const mostRemembered = 1000;

/** A feed without entries has ended. */
const isFitting = ({ entries, asked }: Feed) =>
  entries.size === 0 || (entries.size === asked.size && [...entries.keys()].every((key) => asked.has(key)));

/** By the clock of the device. An answer counts as being as old as the last report before it. */
const isNews = (heard: LiveValue, { ts, value, isAnswer, after = ts }: LiveValue) =>
  heard.ts === after ? !isAnswer && heard.value !== value : follows(heard, { ts: after });

const words = new Map<string, number>(Object.entries({ true: 1, on: 1, false: 0, off: 0 }));

/** Devices report "0" where "false" was sent. */
const meaningOf = (said = "") => {
  const word = said.trim().toLowerCase();
  return read.numeric(word) ?? words.get(word) ?? word;
};

const feedOf = ({ deviceId, type }: LiveKey) => `${type} ${deviceId}`;
const nameOf = ({ deviceId, type, key }: LiveKey) => `${type} ${deviceId} ${key}`;

/**
 * The newest readings of devices, with one subscription for each device however many views show it. Changes are throttled:
 * gathered and told together, and only to those who show a value that changed.
 */
export class LiveValues {
  readonly #subscribe: (subscriber: TelemetrySubscriber) => () => void;
  readonly #entries = new Map<string, Entry>();
  readonly #feeds = new Map<string, Feed>();
  readonly #unfit = new Set<Feed>();
  readonly #changed = new Set<Entry>();
  /** A cache of values that no view shows any more, the most recent last: people who come back see them at once. */
  readonly #remembered = new Map<string, LiveValue>();
  /** What people wish, laid over the readings and never written into them. */
  readonly #wishes = new Map<string, LiveValue>();
  #drawnAt = -Infinity;
  #willDraw = false;

  constructor(subscribe: (subscriber: TelemetrySubscriber) => () => void) {
    this.#subscribe = subscribe;
  }

  read(key: LiveKey): LiveValue | undefined {
    return this.#wishes.get(nameOf(key)) ?? this.reported(key);
  }

  /** What the device has reported, without wishes. */
  reported(key: LiveKey): LiveValue | undefined {
    const name = nameOf(key);
    const entry = this.#entries.get(name);
    return entry ? entry.shown : this.#remembered.get(name);
  }

  /** An optimistic update: every view shows the value until its command has failed, or the device could report. */
  wish(deviceId: string, key: string, value: string) {
    const of = { deviceId, type: "TIMESERIES", key } as const;
    const name = nameOf(of);
    const wish: LiveValue = { value, ts: this.reported(of)?.ts ?? 0, isWish: true };
    const tell = () => this.#entries.get(name)?.listeners.forEach((_, listener) => listener());
    const undo = () => {
      if (this.#wishes.get(name) !== wish) return;
      this.#wishes.delete(name);
      tell();
    };
    let isThere = false;
    const hear: HearEach = (heard, isStored) =>
      (isThere ||= !isStored && meaningOf(heard.value) === meaningOf(value));
    const stopHearing = this.listen(of, () => undefined, hear);
    setTimeout(stopHearing, awaitedFor);
    this.#wishes.set(name, wish);
    tell();
    return {
      undo,
      // Also if the device reports something else later: then somebody else has commanded it.
      isThere: () => isThere,
      /** With the value that the device gives in its answer, if it gives one. */
      confirm: (answer = value) => {
        stopHearing();
        this.answer(deviceId, key, answer);
        setTimeout(undo, reportedWithin);
      },
    };
  }

  /** A value from the device's own reply. It replaces everything that was reported before. */
  answer(deviceId: string, key: string, value: string) {
    const of = { deviceId, type: "TIMESERIES", key } as const;
    const name = nameOf(of);
    const entry = this.#entries.get(name);
    const last = entry ? entry.newest : this.#remembered.get(name);
    const after = last?.isAnswer ? last.after : last?.ts;
    const answer: LiveValue = { value, ts: serverNow(), isAnswer: true, after };
    if (entry) this.#show(entry, answer, false);
    else this.#remember(name, answer);
  }

  listen(key: LiveKey, listener: () => void, hearEach?: HearEach): () => void {
    const name = nameOf(key);
    const entry = this.#entries.get(name) ?? this.#add(name, key);
    entry.listeners.set(listener, hearEach);
    return () => {
      entry.listeners.delete(listener);
      if (entry.listeners.size > 0 || this.#entries.get(name) !== entry) return;
      this.#entries.delete(name);
      this.#changed.delete(entry);
      this.#remember(name, entry.newest);
      const { feed } = entry;
      feed.entries.delete(key.key);
      if (feed.entries.size > 0) return this.#fit(feed);
      this.#feeds.delete(feedOf(key));
      feed.stop();
    };
  }

  /** A new session has a new connection, without subscriptions for what is on screen. */
  restart() {
    this.#remembered.clear();
    this.#wishes.clear();
    this.#changed.clear();
    // The views of the previous session are about to close, and must leave nothing in the cache.
    for (const entry of this.#entries.values()) entry.newest = undefined;
    for (const feed of this.#feeds.values()) {
      feed.stop();
      feed.stop = () => undefined;
      this.#start(feed);
    }
  }

  #remember(name: string, value: LiveValue | undefined) {
    if (value) keepNewest(this.#remembered, name, value, mostRemembered);
    else this.#remembered.delete(name);
  }

  #add(name: string, of: LiveKey) {
    const remembered = this.#remembered.get(name);
    const feed = this.#feeds.get(feedOf(of)) ?? {
      of,
      entries: new Map(),
      asked: new Set(),
      stop: () => undefined,
    };
    this.#feeds.set(feedOf(of), feed);
    const entry: Entry = { feed, listeners: new Map(), shown: remembered, newest: remembered };
    this.#entries.set(name, entry);
    feed.entries.set(of.key, entry);
    this.#fit(feed);
    return entry;
  }

  /** Pages come and go with many keys at once: the server gets them in one request. */
  #fit(feed: Feed) {
    if (this.#unfit.size === 0)
      queueMicrotask(() => {
        const feeds = [...this.#unfit];
        this.#unfit.clear();
        for (const feed of feeds) if (!isFitting(feed)) this.#start(feed);
      });
    this.#unfit.add(feed);
  }

  /** Begins before the last subscription ends, so that no report is lost in between. */
  #start(feed: Feed) {
    const { deviceId, type } = feed.of;
    const stop = feed.stop;
    const keys = [...feed.entries.keys()];
    // Each subscription begins with what is stored.
    let isStored = true;
    feed.asked = new Set(keys);
    feed.stop = this.#subscribe({
      entityId: { entityType: "DEVICE", id: deviceId } satisfies DeviceId,
      type,
      keys,
      onData: ({ data }) => {
        for (const [key, entry] of feed.entries)
          for (const { ts, value } of data[key]?.toSorted((a, b) => a.ts - b.ts) ?? [])
            this.#take(entry, { ts, value }, isStored);
        isStored = false;
      },
      onReconnect: () => (isStored = true),
      // What was known of it can't be confirmed any more.
      onRefused: () => {
        for (const entry of feed.entries.values()) {
          entry.newest = undefined;
          this.#drawSoon(entry);
        }
      },
    });
    stop();
  }

  /** The order of arrival decides between an answer and a report, since the clock of a device may be wrong. */
  #take(entry: Entry, heard: LiveValue, isStored: boolean) {
    const { newest } = entry;
    if (newest && (isStored || !newest.isAnswer) && !isNews(heard, newest)) return;
    // For a key without any report the server sends an empty value. The device itself may have answered with one.
    if (newest?.value !== undefined && heard.value === undefined) return;
    this.#show(entry, heard, isStored);
  }

  #show(entry: Entry, heard: LiveValue, isStored: boolean) {
    const leastWait = entry.newest ? gatherFor : 0;
    entry.newest = heard;
    for (const hear of entry.listeners.values()) hear?.(heard, isStored);
    this.#drawSoon(entry, leastWait);
  }

  #drawSoon(entry: Entry, leastWait = gatherFor) {
    this.#changed.add(entry);
    if (this.#willDraw) return;
    this.#willDraw = true;
    setTimeout(() => this.#draw(), Math.max(leastWait, this.#drawnAt + drawEvery - performance.now()));
  }

  #draw() {
    this.#willDraw = false;
    this.#drawnAt = performance.now();
    const changed = [...this.#changed];
    this.#changed.clear();
    for (const entry of changed) entry.shown = entry.newest;
    for (const entry of changed) for (const tell of entry.listeners.keys()) tell();
  }
}
