// The first page after the sign-in: the assigned dashboard, the dashboards, or the tiles of a wall display, with its
// screensaver. Homes that people share and secure are in `homes`.

import { shellPage, type FeaturePages } from "@/core/navigation/Page";

export const homePages = {
  "/home": shellPage(async () => (await import("./HomePage")).HomePage),
} satisfies FeaturePages;
