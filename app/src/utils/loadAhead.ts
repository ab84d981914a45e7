/**
 * Fetches code while the phone has nothing else to do. A failure is told when people need it, and it is asked for again
 * then.
 */
export const loadAhead = (load: () => Promise<unknown>): void =>
  void requestIdleCallback(() => void load().catch(() => undefined), { timeout: 10_000 });
