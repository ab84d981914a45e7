/**
 * Loads code while the phone is idle. A failure doesn't matter yet: the code is requested again when people need it.
 */
export const loadAhead = (load: () => Promise<unknown>): void =>
  void requestIdleCallback(() => void load().catch(() => undefined), { timeout: 10_000 });
