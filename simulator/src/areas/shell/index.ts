import type { Ground } from "../../ground";
import { errorReports } from "./errorReports";
import { mobileSettings } from "./mobile";
import { webApplication } from "./web";

/** What the app needs around its features: its layout, the pages that it embeds, a place for its errors. */
export function shellArea(world: Ground) {
  webApplication(world);
  return { mobile: mobileSettings(world), errorReports: errorReports(world) };
}
