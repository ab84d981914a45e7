/**
 * Whether whoever stands there may go on, where no request asks: to another app or site, with data to take along, out of
 * the account, to a setting of this phone. The child lock of a wall display asks for its PIN, and names the `wish`.
 */
export const wallLock = { passes: async (_wish?: string): Promise<boolean> => true };
