export const panelKeys = {
  /** Below "devices": whatever makes those stale, such as a new name, makes this list stale too. */
  list: ["devices", "panels"] as const,
  of: (deviceId: string, ...subject: readonly unknown[]) => ["panel", deviceId, ...subject] as const,
};
