import type { Ground } from "../../ground";
import { errorReports } from "./errorReports";
import { mobileSettings } from "./mobile";
import { webApplication } from "./web";

/** What the app needs besides its features: its layout, the pages that it embeds, and a place for error reports. */
export function shellArea(world: Ground) {
  webApplication(world);
  return { mobile: mobileSettings(world), errorReports: errorReports(world) };
}
