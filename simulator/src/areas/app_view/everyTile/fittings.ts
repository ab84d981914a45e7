/*
 * Makes parts to fit to a device: a value set by command, a blind that travels and a lock. Each
 * keeps its state in a closure, and a command that refuses leaves that state as it was. Signals
 * are functions of time, worked out from the recorded changes, so they can also answer for a past
 * moment.
 */
import { type Circuit, done, type Part, refused } from "../../device/board/part";
import { SECOND, type Signal, type Value } from "../../device/signals";

/** A value that a command sets. `take` returns the new value, or nothing to refuse it. */
export const setting =
  (key: string, method: string, start: Value, take: (value: unknown) => Value | undefined) =>
  ({ clock, changed }: Circuit): Part => {
    // Two lists in step: `values[i]` holds from `changes[i]` until the next change. Before the
    // first change the index is -1, which finds nothing, so `start` stands.
    const changes: number[] = [];
    const values: Value[] = [];
    return {
      signals: {
        [key]: { changes, at: (time) => values[changes.findLastIndex((at) => at <= time)] ?? start },
      },
      commands: {
        [method]({ value }) {
          const taken = take(value);
          // Compared with undefined because 0 and other falsy values may be valid, such as 0
          // pallets.
          if (taken === undefined) return refused("Not a value that it takes");
          changes.push(clock.now());
          values.push(taken);
          changed();
          return done;
        },
      },
    };
  };

/**
 * Both ends are included. NaN fails the comparisons, and a numeric string such as "12" is refused,
 * not converted.
 */
export const numberFrom = (least: number, most: number) => (value: unknown) =>
  typeof value === "number" && value >= least && value <= most ? value : undefined;

export const textLike = (form: RegExp) => (value: unknown) =>
  typeof value === "string" && form.test(value) ? value : undefined;

const PERCENT_A_SECOND = 10;

/** "blind" is how far it is open. "setBlind" takes "open", "close", "stop" or a percentage, and it travels there. */
export function blind({ clock, changed }: Circuit): Part {
  const changes: number[] = [];
  // The first journey began at -Infinity and goes nowhere, so `findLast` finds one for every real
  // time.
  const journeys = [{ since: -Infinity, from: 40, to: 40 }];
  // Only whole seconds count: 3.5 seconds into a journey from 40 to 100 it is at 40 + 30 = 70, and
  // from 6 seconds on the distance of 60 caps it.
  const at = (time: number) => {
    const { since, from, to } = journeys.findLast((journey) => journey.since <= time)!;
    const travelled = Math.min(Math.abs(to - from), Math.floor((time - since) / SECOND) * PERCENT_A_SECOND);
    return from + Math.sign(to - from) * travelled;
  };
  let stopReporting: (() => void) | undefined;
  // Records a change each second until the latest journey ends, in step with the jumps of `at`.
  const report = () => {
    changes.push(clock.now());
    changed();
    if (at(clock.now()) !== journeys.at(-1)?.to) stopReporting = clock.after(SECOND, report);
  };
  return {
    signals: { blind: { at, changes } satisfies Signal },
    commands: {
      setBlind({ value }) {
        const from = at(clock.now());
        // "stop" is the position at this moment, so that journey ends where it starts and is
        // reported once.
        const named = new Map<unknown, number>(Object.entries({ open: 100, close: 0, stop: from }));
        const to = named.get(value) ?? numberFrom(0, 100)(value);
        if (to === undefined) return refused("No such position");
        // Cancels the pending report of the old journey, or two chains of reports would run side
        // by side.
        stopReporting?.();
        journeys.push({ since: clock.now(), from, to });
        report();
        return done;
      },
    },
  };
}

/** A lock that opens for its PIN, which "setPin" changes. It never reports it. */
export function pinLock(): Part {
  let pin = "4711";
  return {
    commands: {
      unlock: ({ value }) =>
        value === pin ? { ...done, msg: "Unlocked for 10 seconds" } : refused("Wrong PIN"),
      setPin({ value }) {
        // The PIN stays a string, which keeps leading zeros; `unlock` compares strictly, so a
        // number never matches.
        const digits = textLike(/^\d{4,8}$/)(value);
        if (digits === undefined) return refused("A PIN has four to eight digits");
        pin = digits;
        return done;
      },
    },
  };
}
