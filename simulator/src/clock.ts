/*
 * Provides the simulator's time and timers, which tests can push forward without waiting. Timers
 * sit in a heap ordered by due time, and `runUntil` runs those that are due, whether a real
 * timeout or `advance` calls it. Both paths then call `wait` to set the real timeout for the next
 * timer.
 */
import type { Clock } from "./area";

interface Timer {
  due: number;
  /** Keeps timers of the same instant in the order in which they were set. */
  order: number;
  run: () => void;
  every?: number;
  cancelled?: boolean;
}

/**
 * `setTimeout` holds its delay in 32 signed bits. A longer wait is cut here; the wake-up then
 * finds nothing due and waits again.
 */
const LONGEST_WAIT = 2 ** 31 - 1;

const isBefore = (a: Timer, b: Timer) => a.due < b.due || (a.due === b.due && a.order < b.order);

/** Real time plus what was added by `advance`. One real timer waits for the next of this clock. */
export function createClock(): Clock & { stop(): void } {
  let added = 0;
  let jumpEnd = 0;
  let lastOrder = 0;
  let waiting: NodeJS.Timeout | undefined;
  /** A binary heap with the next timer first. */
  const heap: Timer[] = [];

  const now = () => Date.now() + added;

  const push = (timer: Timer) => {
    let at = heap.length;
    while (at > 0) {
      const above = (at - 1) >> 1;
      const parent = heap[above]!;
      if (!isBefore(timer, parent)) break;
      heap[at] = parent;
      at = above;
    }
    heap[at] = timer;
  };

  const pop = () => {
    const first = heap[0];
    const last = heap.pop();
    if (!last || heap.length === 0) return first;
    let at = 0;
    for (;;) {
      let below = 2 * at + 1;
      if (below >= heap.length) break;
      if (below + 1 < heap.length && isBefore(heap[below + 1]!, heap[below]!)) below++;
      if (!isBefore(heap[below]!, last)) break;
      heap[at] = heap[below]!;
      at = below;
    }
    heap[at] = last;
    return first;
  };

  const runUntil = (end: number) => {
    while (heap[0] && heap[0].due <= end) {
      const timer = pop()!;
      if (timer.cancelled) continue;
      // Moves the clock to the timer's due time, so `now()` is right inside the callback. A timer
      // that is already overdue adds nothing.
      added += Math.max(0, timer.due - now());
      // A repeating timer goes back before it runs, so its callback can cancel it and an error
      // doesn't end the series.
      if (timer.every) {
        timer.due += timer.every;
        timer.order = ++lastOrder;
        push(timer);
      }
      timer.run();
    }
  };

  const wait = () => {
    clearTimeout(waiting);
    if (!heap[0]) return;
    waiting = setTimeout(
      () => {
        try {
          runUntil(now());
        } finally {
          wait();
        }
      },
      Math.min(Math.max(0, heap[0].due - now()), LONGEST_WAIT),
    );
  };

  const add = (milliseconds: number, run: () => void, every?: number) => {
    const timer: Timer = { due: now() + milliseconds, order: ++lastOrder, run, every };
    push(timer);
    // The real timeout needs to change only if the new timer is now the first.
    if (heap[0] === timer) wait();
    return () => {
      timer.cancelled = true;
    };
  };

  return {
    now,
    jumpLeft: () => Math.max(0, jumpEnd - now()),
    after: (milliseconds, run) => add(milliseconds, run),
    // A period of 0 would count as no repetition in `runUntil`, so it becomes 1 millisecond.
    every: (milliseconds, run) => add(milliseconds, run, Math.max(1, milliseconds)),
    advance(milliseconds) {
      const end = (jumpEnd = now() + milliseconds);
      try {
        runUntil(end);
      } finally {
        // Covers the rest of the jump after the last timer, even if a callback threw.
        added += Math.max(0, end - now());
        wait();
      }
    },
    stop() {
      clearTimeout(waiting);
      heap.length = 0;
    },
  };
}
