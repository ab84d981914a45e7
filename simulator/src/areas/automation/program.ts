/*
 * Interprets one automation as a generator: it works through the steps until it has to wait,
 * yields a pause and goes on when its driver calls `next`. A yielded promise must be answered with
 * its resolved value, while the value sent after a sleep is ignored. The inner generators delegate
 * with `yield*`, so a pause deep in a loop or branch reaches the driver directly. A status
 * returned by one of them ends the whole run; undefined means that the next step follows. They
 * share the trace, which is both the log and the measure for the step limit.
 */
import type { Clock } from "../../area";
import { isRecord, type JsonRecord, toText } from "../../json";
import { DAY, SECOND } from "../device/signals";
import { type Definition, numberOf, recordsOf } from "./automation";
import type { Check } from "./conditions";
import type { RunStatus, Step } from "./run";

/** What a program waits for: a time, or an answer. `until` is the latest time at which it continues. */
type Pause = { readonly sleep: number; readonly until: number } | Promise<unknown>;

interface Surroundings {
  readonly clock: Clock;
  readonly trace: Step[];
  readonly check: (condition: JsonRecord) => Check;
  readonly act: (action: JsonRecord) => string | undefined | Promise<string | undefined>;
}

/** Returns a status if the whole run ends there. */
type Steps = Generator<Pause, RunStatus | undefined>;

/**
 * Compared with the length of the trace, so the entries for rounds and conditions count too, as do
 * those that the caller put there before the start.
 */
const MOST_STEPS = 500;
const LONGEST_RUN = 7 * DAY;
const LOOK_EVERY = 10 * SECOND;

/**
 * Without a flow, the plain list of actions is wrapped as action steps, so both forms take the
 * same path below.
 */
const stepsOf = ({ flow, actions }: Definition) =>
  flow ? recordsOf(flow.steps) : actions.map((action) => ({ type: "action", action }));

const outcomeOf = (trace: readonly Step[]): RunStatus => {
  // One action that worked and one that failed give "partial". A lone failure gives "failed",
  // unless its result is "device offline": then it is "partial" although nothing worked.
  const failed = trace.filter(({ kind, ok }) => kind === "action" && !ok);
  if (failed.length === 0) return "ok";
  // An offline device is no fault of the automation.
  const isBroken = failed.every(({ result }) => result !== "device offline");
  return isBroken && !trace.some(({ kind, ok }) => kind === "action" && ok) ? "failed" : "partial";
};

/** One run from its conditions to its last step. It writes the trace while it runs, and returns the status. */
export function* program(definition: Definition, { clock, trace, check, act }: Surroundings) {
  const deadline = clock.now() + LONGEST_RUN;
  const note = (kind: string, more: Partial<Step> = {}) => {
    const step: Step = { kind, at: clock.now(), ok: true, ...more };
    // The entry is pushed and also returned, so the waiting steps can still change it after it is
    // in the trace.
    trace.push(step);
    return step;
  };
  const test = (conditions: unknown) => {
    const checks = recordsOf(conditions).map(check);
    // `every` is true for an empty list, so a step without conditions counts as met.
    return { checks, held: checks.every(({ ok }) => ok) };
  };
  const giveUp = (): RunStatus => {
    note("cancelled", { ok: false, note: "waited longer than 7 days" });
    return "cancelled";
  };

  function* wait(seconds: number): Steps {
    const step = note("wait", { seconds, note: "waiting" });
    const due = clock.now() + seconds * SECOND;
    // A wait of 8 days at the start of a run sleeps only until the deadline after 7, and then ends
    // the run as cancelled instead of going on early.
    const until = Math.min(due, deadline);
    yield { sleep: until - clock.now(), until };
    step.note = undefined;
    return due > deadline ? giveUp() : undefined;
  }

  function* waitUntil({ conditions, timeoutSec, onTimeout }: JsonRecord): Steps {
    const seconds = numberOf(timeoutSec, 3600);
    const step = note("waitUntil", { seconds, note: "waiting" });
    const until = step.at + seconds * SECOND;
    // Tested before the first pause, so a condition that already holds costs no time. The loop
    // also tests after its last sleep, so one that comes true exactly at the timeout still counts
    // as held.
    let seen = test(conditions);
    while (!seen.held && clock.now() < until) {
      if (clock.now() >= deadline) return giveUp();
      step.checks = seen.checks;
      // Looks every 10 seconds, or less often while the clock has far to jump: with a day left, a
      // 360th is 4 minutes. The outer `min` puts the last look at the timeout itself.
      yield { sleep: Math.min(Math.max(LOOK_EVERY, clock.jumpLeft() / 360), until - clock.now()), until };
      seen = test(conditions);
    }
    step.checks = seen.checks;
    step.note = undefined;
    if (seen.held) step.seconds = Math.round((clock.now() - step.at) / SECOND);
    else Object.assign(step, { timedOut: true, ok: onTimeout === "continue" });
    return step.ok ? undefined : "stopped";
  }

  function* perform(action: JsonRecord): Steps {
    if (action.type === "delay") return yield* wait(numberOf(action.seconds));
    const tell = (failure: string | undefined) =>
      note("action", { action, ok: failure === undefined, result: failure ?? "ok" });
    const outcome = act(action);
    // `act` gives undefined for success and a text for a failure. A failure is only noted and the
    // run goes on; `outcomeOf` weighs it at the end.
    if (outcome instanceof Promise) tell((yield outcome) as string | undefined);
    else tell(outcome);
    return undefined;
  }

  function* repeat({ times, steps }: JsonRecord): Steps {
    // The check in `all` is made per inner step, so a loop with no steps in it is bounded only by
    // this limit.
    const of = Math.min(numberOf(times, 1), MOST_STEPS);
    for (let round = 1; round <= of; round++) {
      note("repeat", { round, of });
      const end = yield* all(steps);
      if (end) return end;
    }
    return undefined;
  }

  function* one(step: JsonRecord): Steps {
    switch (step.type) {
      case "action":
        return yield* perform(isRecord(step.action) ? step.action : {});
      case "wait":
        return yield* wait(numberOf(step.seconds));
      case "waitUntil":
        return yield* waitUntil(step);
      case "repeat":
        return yield* repeat(step);
      case "if": {
        const { checks, held } = test(step.conditions);
        const branch = held ? "then" : "else";
        note("if", { checks, branch });
        return yield* all(step[branch]);
      }
      case "stop":
        note("stop", { note: toText(step.note) || undefined });
        return "stopped";
      default:
        note("error", { ok: false, note: `unknown step ${toText(step.type)}` });
        return "failed";
    }
  }

  function* all(steps: unknown): Steps {
    for (const step of recordsOf(steps)) {
      if (trace.length >= MOST_STEPS) {
        note("error", { ok: false, note: "too many steps in one run" });
        return "failed";
      }
      const end = yield* one(step);
      if (end) return end;
    }
    return undefined;
  }

  if (definition.conditions.length > 0) {
    const { checks, held } = test(definition.conditions);
    note("conditions", { checks, ok: held });
    if (!held) return "skipped";
  }
  // A status from a step goes before the outcome of the actions: a run that reaches "stop" is
  // "stopped" even if an action failed earlier.
  return (yield* all(stepsOf(definition))) ?? outcomeOf(trace);
}
