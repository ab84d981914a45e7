/** Whether people may leave the app for another. The child lock of a wall display asks for its PIN. */
export const leaving = { isAllowed: async (): Promise<boolean> => true };
