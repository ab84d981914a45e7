/** For a sign-in that has worked: its page stays busy until the router takes it away. */
export const untilGone = new Promise<never>(() => undefined);
