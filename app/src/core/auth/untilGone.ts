/**
 * Keeps the page of a successful sign-in busy until the router removes it. Each call has a promise of its own, because
 * a shared one would keep every waiting page in memory, with its password.
 */
export const untilGone = () => new Promise<never>(() => undefined);
