export const panelKeys = {
  /** Under "devices", so that whatever makes those stale, such as a new name, also reloads this list. */
  list: ["devices", "panels"] as const,
  of: (deviceId: string, ...subject: readonly unknown[]) => ["panel", deviceId, ...subject] as const,
};
