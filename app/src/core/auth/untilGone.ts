/**
 * For a sign-in that has worked: its page stays busy until the router takes it away. Each has its own, since a promise
 * keeps whoever waits for it, and the password with them.
 */
export const untilGone = () => new Promise<never>(() => undefined);
