/** What the QR code on a new wall panel carries. @public */
export interface PanelClaim {
  /** The panel's device name on the platform. */
  readonly panel: string;
  /** Good for one claim. */
  readonly code: string;
}

const fits = (value: string) => value.length > 0 && value.length <= 64;

/** @public */
export const parsePanelClaim = (text: string): PanelClaim | undefined => {
  const url = URL.parse(text.trim());
  if (!url?.pathname.endsWith("/claim")) return undefined;
  const panel = url.searchParams.get("panel")?.trim() ?? "";
  const code = url.searchParams.get("code")?.trim() ?? "";
  return fits(panel) && fits(code) ? { panel, code } : undefined;
};
