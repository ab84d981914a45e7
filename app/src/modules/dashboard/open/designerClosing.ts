const waiting = new Map<string, () => void>();

/** For whoever has just made a blank dashboard and opens the designer on it. */
export const whenDesignerCloses = (dashboardId: string) =>
  new Promise<void>((closed) => waiting.set(dashboardId, closed));

/** True when the dashboard was made for this visit to the designer. */
export const designerClosed = (dashboardId: string): boolean => {
  waiting.get(dashboardId)?.();
  return waiting.delete(dashboardId);
};
