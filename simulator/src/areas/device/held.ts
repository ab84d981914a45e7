/*
 * A list of steps holds each new value and the total reached before it, so a later time is
 * answered from the newest step that had begun by then.
 */
import type { Course } from "./signals";

export interface Held extends Course {
  set(value: number, now: number): void;
}

/** Has a generated past up to `since`, then keeps its value until somebody sets another. */
export function held(past: Course, since: number): Held {
  const steps = [{ from: since, value: past.at(since), before: past.total(since) }];
  const changes: number[] = [];
  const stepAt = (time: number) => steps.findLast(({ from }) => from <= time);
  const total = (time: number) => {
    const step = stepAt(time);
    // Totals count value times hours: 60 held for 1,800,000 ms adds 30.
    return step ? step.before + (step.value * (time - step.from)) / 3_600_000 : past.total(time);
  };
  return {
    changes,
    at: (time) => stepAt(time)?.value ?? past.at(time),
    total,
    set(value, now) {
      if (stepAt(now)?.value === value) return;
      steps.push({ from: now, value, before: total(now) });
      changes.push(now);
    },
  };
}
