import { follows } from "@/utils/known";
import { serverNow } from "@/utils/serverTime";
import { logLevel, type LogLevel } from "../../math/bands";
import type { AppPoint } from "../../math/series";
import { Pace } from "../../live/Pace";

export interface LogLine {
  readonly id: number;
  readonly ts: number;
  readonly text: string;
  readonly level: LogLevel | undefined;
}

/** The newest lines of a channel, from its history and as they come. Each is in it once. */
export class LogBook {
  readonly #most: number;
  readonly #listeners = new Set<() => void>();
  #held: LogLine[] = [];
  #shown: readonly LogLine[] = [];
  #nextId = 0;
  /** Both are times of the server. */
  #newest = 0;
  #clearedUpTo = 0;
  #isPaused = false;
  /** Nobody can read more than ten lines a second. */
  readonly #pace = new Pace({ most: 40, within: 4000 });
  #isHurried = false;

  constructor(most: number) {
    this.#most = most;
  }

  readonly read = (): readonly LogLine[] => this.#shown;

  /** Whether the lines that show came too fast to read. */
  readonly isHurried = (): boolean => this.#isHurried;

  readonly listen = (listener: () => void): (() => void) => {
    this.#listeners.add(listener);
    return () => void this.#listeners.delete(listener);
  };

  /** Lines that arrive during a pause are dropped. */
  pause(isPaused: boolean) {
    this.#isPaused = isPaused;
  }

  /** Takes a live line. It shows with the next `publish`. */
  add(ts: number, text: string) {
    if (text === "" || (ts < 1 ? text === this.#held.at(-1)?.text : !follows({ ts }, { ts: this.#newest })))
      return;
    // A line without a time gets the phone's, which must not decide whether later lines are new.
    if (ts >= 1) this.#newest = ts;
    if (this.#isPaused) return;
    this.#pace.note(performance.now());
    this.#held.push(this.#line(ts < 1 ? serverNow() : ts, text));
    if (this.#held.length > this.#most) this.#held.shift();
  }

  /** Merges the history with the lines that arrived while it was read. */
  merge(history: readonly AppPoint<string>[]) {
    const known = new Set(this.#held.map(({ ts }) => ts));
    const missing = history.filter(([ts, text]) => text !== "" && ts > this.#clearedUpTo && !known.has(ts));
    if (missing.length === 0) return;
    this.#newest = missing.reduce((newest, [ts]) => Math.max(newest, ts), this.#newest);
    this.#held = [...missing, ...this.#held.map(({ ts, text }) => [ts, text] as const)]
      .toSorted(([a], [b]) => a - b)
      .slice(-this.#most)
      .map(([ts, text]) => this.#line(ts, text));
    this.publish();
  }

  /** Cleared lines don't come back with the history. */
  clear() {
    this.#clearedUpTo = this.#newest;
    this.#held = [];
    this.publish();
  }

  publish() {
    const isHurried = this.#pace.isHigh(performance.now());
    if (this.#held.at(-1) === this.#shown.at(-1) && isHurried === this.#isHurried) return;
    this.#isHurried = isHurried;
    this.#shown = [...this.#held];
    for (const tell of this.#listeners) tell();
  }

  #line(ts: number, text: string): LogLine {
    return { id: this.#nextId++, ts, text, level: logLevel(text) };
  }
}
