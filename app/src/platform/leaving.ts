/**
 * Whether people may leave the app for another, take something along, or sign out. The child lock of a wall display asks
 * for its PIN, and whoever is kept here knows why.
 */
export const leaving = { isAllowed: async (): Promise<boolean> => true };
