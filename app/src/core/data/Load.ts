import type { QueryKey } from "@tanstack/react-query";
import type { Provisional } from "@/utils/services/device/commandThing";

/** What is known of something that comes from a server. `KsPage` and `Loaded` draw each of its states. */
export interface Load<T> {
  /** Undefined until a load has worked or a copy was found. It stays when a later load fails. */
  readonly data: T | undefined;
  /** Why the newest load failed; undefined when it didn't. */
  readonly error: unknown;
  /** When `data` was last known to be right; undefined while it is. */
  readonly lastKnown: number | undefined;
  /** Never fails: a failure shows in `error`. */
  readonly reload: () => Promise<void>;
}

export interface ChangeableLoad<T> extends Load<T> {
  /**
   * An optimistic update: lays a change over what was loaded. Undoing it keeps other changes and newer loads. Such a
   * load may contain the change already, so applying it twice must do no harm.
   */
  readonly showAtOnce: (change: (data: T) => T) => Provisional;
}

/** For `every`: data that is slow to load or a burden to a device, and can't be renewed. */
export const rarely = 15 * 60_000;

/** For `every`: an answer that is true only for now, such as that of a device that is off. */
export const soon = 20_000;

export type Pace = number | false | undefined;

export interface LoadOptions<Kept> {
  /** All that the answer depends on. An answer never shows under another key than its own. */
  readonly key: QueryKey;
  /**
   * The polling interval in milliseconds, where a minute doesn't fit. Data also reloads when people come back. Each
   * `false` needs a comment that says why.
   */
  readonly every?: Pace | ((held: never, error: unknown) => Pace);
  /**
   * For a form: it reads once as it opens, and never again while it is open, or a reload would discard people's edits.
   */
  readonly once?: boolean;
  /**
   * For so many milliseconds an answer is reused: for ever where it can't change, or is used up. By default each visit
   * loads again while the known answer shows (stale-while-revalidate).
   */
  readonly freshFor?: number;
  /**
   * For secrets, and for what must never be seen stale: nothing stays in memory, and each visit waits for its answer.
   */
  readonly forget?: boolean;
  readonly enabled?: boolean;
  /** The timeout in milliseconds, for what may be megabytes. The default is half a minute. */
  readonly answerWithin?: number;
  /** Stores the answer on the phone, for a load that fails with nothing to show. Older apps wrote copies, too. */
  readonly copy?: Copy<Kept> | undefined;
}

interface Copy<Kept> {
  readonly name: string;
  readonly read: (stored: unknown) => Kept | undefined;
  /** Also shows during the first load: for what the app opens at its start. */
  readonly atOnce?: boolean;
  /** What to store, where that isn't the answer itself. Undefined stores nothing. */
  write?(answer: Kept): unknown;
}

/** Several loads as one, for a page that needs them all. */
export const together = <const Loads extends readonly Load<unknown>[]>(
  ...loads: Loads
): Load<{ [Place in keyof Loads]: Exclude<Loads[Place]["data"], undefined> }> => {
  const ages = loads.flatMap(({ lastKnown }) => lastKnown ?? []);
  return {
    data: loads.every(({ data }) => data !== undefined)
      ? (loads.map(({ data }) => data) as never)
      : undefined,
    error: loads.find(({ error }) => error !== undefined)?.error,
    lastKnown: ages.length > 0 ? Math.min(...ages) : undefined,
    async reload() {
      await Promise.all(loads.map(({ reload }) => reload()));
    },
  };
};
