// What surrounds the pages after the sign-in: the navigation, the banners and the More page. The lists of services are
// in `services_hub`.

import { outerPage, shellPage, type FeaturePages } from "@/core/navigation/Page";

export const shellPages = {
  "/login/updateRequired": outerPage(async () => (await import("./UpdateRequiredPage")).UpdateRequiredPage),
  "/more": shellPage(async () => (await import("./MorePage")).MorePage),
  "/updateRequired": outerPage(async () => (await import("./UpdateRequiredPage")).UpdateRequiredPage),
} satisfies FeaturePages;
