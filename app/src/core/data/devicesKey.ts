/** The key of each list of devices begins with this, so that a change, such as a new name, reloads them all. */
export const devicesKey = ["devices"] as const;
