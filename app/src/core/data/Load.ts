import type { QueryKey } from "@tanstack/react-query";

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

/** A change that people see before the server has agreed to it. */
export interface Provisional {
  readonly confirm: () => void;
  /** With true where something else was wished since, which tells by itself what became of it. */
  readonly undo: (isTakenBack?: boolean) => void;
  /** For a command without an answer: whether the thing itself has reported, since this was asked last, that it is so. */
  readonly isThere?: () => boolean;
}

export interface ChangeableLoad<T> extends Load<T> {
  /**
   * An optimistic update: lays a change over what was loaded. Taking it back leaves other changes and newer loads as
   * they are. Such a load may hold the change already, so making it twice must do no harm.
   */
  readonly showAtOnce: (change: (data: T) => T) => Provisional;
}

/** For `every`, of what is long to load or a burden to a device, and can't be renewed. */
export const rarely = 15 * 60_000;

/** For `every`, of an answer that is true only for now, as of a device that is off. */
export const soon = 20_000;

export type Pace = number | false | undefined;

export interface LoadOptions<Kept> {
  /** All that the answer depends on. An answer never shows under another key than its own. */
  readonly key: QueryKey;
  /**
   * Whatever shows a state loads again by itself, quietly, each minute while people can see it, and when they come back.
   * This is for another pace, in milliseconds. What is false has to say why.
   */
  readonly every?: Pace | ((held: never, error: unknown) => Pace);
  /**
   * A form starts from this: it is read when the form opens, and never again while it is open, or a reload would take
   * people's edits away.
   */
  readonly once?: boolean;
  /**
   * For so many milliseconds an answer serves whoever asks next; for ever where it can't change, or is used up. Else
   * each visit loads anew, behind what is known (stale-while-revalidate).
   */
  readonly freshFor?: number;
  /** For secrets and for what may never be seen old: nothing stays in memory, so each visit waits for its own answer. */
  readonly forget?: boolean;
  readonly enabled?: boolean;
  /** For what may be megabytes: after how many milliseconds it has failed. Else half a minute. */
  readonly answerWithin?: number;
  /** Keeps the answer on the phone, for a load that fails with nothing to show. Older apps wrote copies, too. */
  readonly copy?: Copy<Kept> | undefined;
}

interface Copy<Kept> {
  readonly name: string;
  readonly read: (stored: unknown) => Kept | undefined;
  /** Shows while the first answer is on its way, too: for what a start opens. */
  readonly atOnce?: boolean;
  /** What is stored, where that isn't the answer itself. Nothing for undefined. */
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
